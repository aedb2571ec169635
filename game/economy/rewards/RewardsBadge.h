#pragma once
// Tells how many times as much something brings, before turning rays.

#include "engine/interface/Label.h"

namespace game {

class RewardsBadge : public engine::Component {
public:
    void SetMultiplier(int multiplier);

protected:
    engine::Ref<engine::Label> multiplierText;

    BOOST_DESCRIBE_CLASS(RewardsBadge, (), (), (multiplierText), ())
};

}  // namespace game
