/*
 * Shows the picture and amount of a gift, rises by 2.5 units within 1.2 seconds from where it was
 * made, and then destroys its own object, so nobody has to keep or remove it.
 */
#include "game/events/presents/YardReward.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/interface/Label.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(YardReward)

void YardReward::ConfigureRewards(const Gift& gift) {
    constexpr float seconds = 1.2f;
    const Vector3 rise{0, 2.5f, 0};
    reward->SetSprite(gift.Picture());
    count->SetText(std::to_string(gift.amount));
    MoveLocalTo(Object(), Object().LocalPosition() + rise, seconds).Then({this, [this] { Object().Destroy(); }});
}

}  // namespace game
