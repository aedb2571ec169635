/*
 * Gives steps of the story short calls to PawManager. Where the manager, the HUD or the place is
 * missing, the pointing calls return null and no paw appears, so whoever keeps the result must
 * expect that.
 */
#include "game/story/hands/MomentHands.h"

#include "game/story/hands/PawManager.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

TutorialHand* MomentHands::PointAt(Box* place, float pause) {
    PawManager* paws = PawManager::Instance();
    return paws && place ? paws->PlayTapHandOnUI(*place, {.delay = 0.3f, .pause = pause}) : nullptr;
}

TutorialHand* MomentHands::PointAt(HUDPanel::Buttons button) {
    const HUDPanel* hud = PanelManager::Find<HUDPanel>();
    return hud ? PointAt(hud->GetButtonRect(button)) : nullptr;
}

TutorialHand* MomentHands::PointInPassing(HUDPanel::Buttons button) {
    PawManager* paws = PawManager::Instance();
    const HUDPanel* hud = PanelManager::Find<HUDPanel>();
    Box* place = hud ? hud->GetButtonRect(button) : nullptr;
    // Doesn't go through PointAt, which has no way to say that nothing should grow dark.
    return paws && place ? paws->PlayTapHandOnUI(*place, {.delay = 0.3f, .darkens = false}) : nullptr;
}

TutorialHand* MomentHands::PointAtThing(SceneObject& thing) {
    PawManager* paws = PawManager::Instance();
    return paws ? paws->PlayTapHandInWorld(thing) : nullptr;
}

TutorialHand* MomentHands::PointAtPlace(const Vector3& place) {
    PawManager* paws = PawManager::Instance();
    return paws ? paws->PlayTapHandInWorld(place) : nullptr;
}

void MomentHands::TakeAway(Ref<TutorialHand>& hand) {
    // An empty hand does no harm, as CleanupHand returns on null. The caller's reference is
    // cleared even without a manager.
    if (PawManager* paws = PawManager::Instance()) paws->CleanupHand(hand.Get(), true);
    hand = nullptr;
}

void MomentHands::RemoveHands() {
    if (PawManager* paws = PawManager::Instance()) paws->CleanupAllHands(false);
}

}  // namespace game
