#pragma once
// A number that rises from a button and fades, to tell how much was just added there. It goes by itself.

#include "engine/interface/Group.h"
#include "engine/interface/Label.h"

namespace game {

class RewardAmount : public engine::Component {
public:
    void Animate(int count);

protected:
    engine::Ref<engine::Label> amount;
    float duration = 1;

    BOOST_DESCRIBE_CLASS(RewardAmount, (), (), (amount, duration), ())
};

}  // namespace game
