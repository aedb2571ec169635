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
    const HUDPanel* hud = PanelManager::Find<HUDPanel>();
    const SceneObject* drawer = hud ? hud->SlidingDrawer() : nullptr;
    if (drawer) drawer->Get<SlidingDrawer>()->SlideButton()->SetInteractable(true);
});

}  // namespace

void SlidingDrawer::OnFirstFrame() {
    if (MasterCamera* camera = MasterCamera::Instance())
        camera->onTapBesideDrawer.Add(this, [this] {
            if (IsSlideOpen()) SetSlideState(SlideState::Close);
        });
}

void SlidingDrawer::SetSlideState(SlideState to) {
    if (to == std::exchange(slideState, to) || to == SlideState::Appear) return;
    animator->SetTrigger(to == SlideState::Open ? "Open" : "Close");
}

}  // namespace game
