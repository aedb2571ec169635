/*
 * Closes in two steps: Hide blocks touches and starts the animation, and a task switches the
 * object off 0.21 seconds later.
 */
#include "game/exploration/map/MapCard.h"

#include "engine/animation/Animator.h"

namespace game {

using namespace engine;

void MapCard::OnEnabled() {
    isClosing = false;
    frame->SetTouchable(true);
}

void MapCard::OnDisabled() {
    // Whatever covers the map may come while this closes.
    if (isClosing) Object().SetActive(false);
}

void MapCard::Hide() {
    if (std::exchange(isClosing, true)) return;
    // A card that isn't live has no animation to show, so it goes at once.
    if (!Live()) return Forget();
    frame->SetTouchable(false);
    Object().Get<Animator>()->SetTrigger("Close");
    StartTask(SwitchOffLater());
}

Task MapCard::SwitchOffLater() {
    co_await RealSeconds(0.21f);
    Object().SetActive(false);
}

void MapCard::Forget() {
    Object().SetActive(false);
}

}  // namespace game
