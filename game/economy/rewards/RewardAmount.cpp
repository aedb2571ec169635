/*
 * Fades and lifts the number over the same duration in real time, so paused game time doesn't hold
 * it up. The end of the rise destroys the object.
 */
#include "game/economy/rewards/RewardAmount.h"

#include "engine/animation/WidgetTweens.h"
#include "engine/data/NumberText.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RewardAmount)

void RewardAmount::Animate(int count) {
    constexpr float rise = 70;
    amount->SetText(FormatNumber(count));
    FadeTo(*amount, 0, duration).Ease(Ease::InQuad).InRealTime();
    MoveTo(amount->OwnBox(), amount->OwnBox().Position() + Vector2(0, rise), duration)
        .InRealTime()
        .Then({this, [this] { Object().Destroy(); }});
}

}  // namespace game
