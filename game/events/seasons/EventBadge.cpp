/*
 * Switches the glow on and off in real time while a Halloween event runs; the clock stands still
 * otherwise. Each switch chooses how long the new state lasts: with the default times, 5 seconds
 * lit and 2.5 dark.
 */
#include "game/events/seasons/EventBadge.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"
#include "game/events/seasons/SpecialEventManager.h"

namespace game {

REGISTER_COMPONENT(EventBadge)

void EventBadge::OnFrame() {
    if (!specialEvent) specialEvent = SpecialEventManager::CurrentSpecialEvent();
    if (canAnimate && specialEvent && specialEvent->EventCategory() == EventCategory::Halloween) ToggleGlow();
}

void EventBadge::ToggleGlow() {
    if (!glow) return;
    glowTime += engine::Time::RealDelta();
    if (glowTime < glowDisplayTime) return;
    // Asks the object itself, so the rhythm follows whatever state the light is really in.
    const bool shows = !glow->Object().ActiveSelf();
    glow->Object().SetActive(shows);
    glowDisplayTime = shows ? glowOnTime : glowOffTime;
    glowTime = 0;
}

}  // namespace game
