/*
 * Twitches the nose in real time while an Easter event runs. OnFrame looks for the event until it
 * has one, then keeps it; canAnimate bars a new twitch until the last one has ended.
 */
#include "game/events/seasons/EasterEventBadge.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"
#include "game/events/seasons/SpecialEventManager.h"

namespace game {

REGISTER_COMPONENT(EasterEventBadge)

void EasterEventBadge::OnFrame() {
    constexpr float secondsBetween = 10;
    timer += engine::Time::RealDelta();
    if (!specialEvent) specialEvent = SpecialEventManager::CurrentSpecialEvent();
    if (canAnimate && timer >= secondsBetween && specialEvent && specialEvent->EventCategory() == EventCategory::Easter)
        AnimateNose();
}

void EasterEventBadge::AnimateNose() {
    // Leaves before canAnimate is cleared, since without a tween nothing would set it again.
    if (!nose) return;
    canAnimate = false;
    engine::PunchRotation(nose->Object(), {2, 0, 4}, 0.5f).InRealTime().Then({this, [this] {
                                                                                  canAnimate = true;
                                                                                  // The pause counts from the end of a twitch: with
                                                                                  // 0.5 seconds of movement and 10 of rest, one starts
                                                                                  // about every 10.5 seconds.
                                                                                  timer = 0;
                                                                              }});
}

}  // namespace game
