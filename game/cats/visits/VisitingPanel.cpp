/*
 * Announces a visitor and lets it in when the panel closes, by whichever button. Hide has
 * RuredSpawner add the cat and then sends the camera to a visitor. OnShow and OnHide tell the
 * listeners, by which the spawner pauses its countdown and resumes it.
 */
#include "game/cats/visits/VisitingPanel.h"

#include "engine/interface/Box.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/house/camera/MasterCamera.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(VisitingPanel)

void VisitingPanel::OnShow() {
    onPanelShown();
    TryShowHand();
}

void VisitingPanel::OnGo() {
    GiveStoryCue("GoToVisitingCat");
    Hide();
}

void VisitingPanel::Hide() {
    // The flag stays set until OnHide, so a second Hide while the panel is closing adds no second
    // cat. A Hide while it isn't shown leaves the flag alone.
    const bool isOpen = isBeingPresented && !std::exchange(closes, true);
    Panel::Hide();
    RuredSpawner* visits = RuredSpawner::Instance();
    if (!isOpen || !visits) return;
    visits->AddCat(shouldPulseAlertNextShow, true);
    if (MasterCamera* camera = MasterCamera::Instance()) camera->StartTask(LookAtVisitor());
}

// The one that has waited longest.
Task VisitingPanel::LookAtVisitor() {
    const std::vector<CatRecord> visitors = HouseCats::GetVisitingCats();
    const Ref<RuredController> cat = visitors.empty() ? nullptr : HouseCats::Find(visitors.front()->catId);
    if (!cat) co_return;
    cat->Rest().ForceNonSleepingIdle();
    co_await EndOfFrame();
    // The cat may have gone during the wait, so it is checked again.
    if (cat) MasterCamera::Instance()->EnterRuredCam(cat.Get());
}

void VisitingPanel::OnHide() {
    closes = false;
    onPanelHidden();
    tutorialHand.Remove();
}

// --- For the introduction

void VisitingPanel::PrepareForFTU() {
    closeButton->SetInteractable(false);
    goButton->SetPulsing(true);
    showHand = shouldPulseAlertNextShow = true;
    TryShowHand();
}

void VisitingPanel::ReturnToNormal() {
    closeButton->SetInteractable(true);
    goButton->SetPulsing(false);
    shouldPulseAlertNextShow = false;
}

void VisitingPanel::TryShowHand() {
    // The order matters: the wish for a hand is used up only while the panel can be seen. If
    // PrepareForFTU comes earlier, the wish waits for OnShow.
    if (Object().ActiveInHierarchy() && std::exchange(showHand, false))
        tutorialHand.TapOn(*goButton->Object().Get<Box>());
}

}  // namespace game
