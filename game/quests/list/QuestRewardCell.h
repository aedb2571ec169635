#pragma once
// One of the things that a quest pays, and how many.

#include "engine/interface/Label.h"
#include "game/economy/rewards/Reward.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class QuestRewardCell : public engine::Component {
public:
    void Configure(const Reward::QuestReward& reward);

protected:
    engine::Ref<ManagedImage> rewardImage;
    engine::Ref<engine::Label> amount;

    BOOST_DESCRIBE_CLASS(QuestRewardCell, (), (), (rewardImage, amount), ())
};

}  // namespace game
