#pragma once
// One of the things that a present holds, and how much of it.

#include "engine/interface/Label.h"
#include "game/economy/rewards/PlayerReward.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class BaseReward;

class GiftBoxCell : public engine::Component {
public:
    void Configure(const BaseReward& reward);
    // A thing that stands alone, without a number.
    static bool IsObjectReward(PlayerReward::Reward type);

protected:
    engine::Ref<ManagedImage> giftImage;
    engine::Ref<engine::Label> giftAmount;
    BOOST_DESCRIBE_CLASS(GiftBoxCell, (), (), (giftImage, giftAmount), ())
};

}  // namespace game
