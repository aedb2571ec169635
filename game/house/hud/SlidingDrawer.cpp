/*
 * Keeps the drawer's state and turns its changes into triggers of the animator. OnSlide toggles
 * it, a tap beside it reaches it through the camera, and the end of the introduction finds it
 * through OfHouse to unlock the handle.
 */
#include "game/house/hud/SlidingDrawer.h"

#include "game/app/util/StepList.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/states/State.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(SlidingDrawer)

namespace {

// When the introduction ends.
const bool unlocksDrawer = StepList<HudLock>::Join(HudLock::DrawerButton, [] {
    if (const SlidingDrawer* drawer = SlidingDrawer::OfHouse()) drawer->SlideButton()->SetInteractable(true);
});

}  // namespace

SlidingDrawer* SlidingDrawer::OfHouse() {
    const HUDPanel* hud = PanelManager::Find<HUDPanel>();
    const SceneObject* drawer = hud ? hud->SlidingDrawer() : nullptr;
    return drawer ? drawer->Get<SlidingDrawer>() : nullptr;
}

void SlidingDrawer::OnFirstFrame() {
    if (MasterCamera* camera = MasterCamera::Instance())
        camera->onTapBesideDrawer.Add(this, [this] {
            if (IsSlideOpen()) SetSlideState(SlideState::Close);
        });
}

void SlidingDrawer::SetSlideState(SlideState to) {
    // The state is stored even when this returns early. Open after Open sets no second trigger,
    // and Appear sets none at all.
    if (to == std::exchange(slideState, to) || to == SlideState::Appear) return;
    animator->SetTrigger(to == SlideState::Open ? "Open" : "Close");
}

}  // namespace game
