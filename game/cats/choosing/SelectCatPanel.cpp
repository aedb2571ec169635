/*
 * Turns a tap in the room into the choice of a cat. OnShow locks the player in the room and
 * listens for taps; OnTap looks up the cat under the finger, passes it on and hides the panel, and
 * Cancel does the same with none. Hide takes back what OnShow set up.
 */
#include "game/cats/choosing/SelectCatPanel.h"

#include "engine/input/gestures/Gestures.h"
#include "engine/interface/Label.h"
#include "engine/interface/LastTap.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HUDPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(SelectCatPanel)

void SelectCatPanel::OnCreated() {
    tapRecognizer.onRecognized.Add(this, &SelectCatPanel::OnTap);
}

HUDPanel* SelectCatPanel::Hud() {
    return PanelManager::Instance()->GetPanel<HUDPanel>();
}

void SelectCatPanel::SetCancelEnabled(bool enabled) {
    closeButton->Object().SetActive(enabled);
}

// Has to come before the panel shows, since OnShow picks its question by whether an action is set.
// An empty one takes the button away.
void SelectCatPanel::AllowRoomChange(HatRoomChangeDelegate delegate) {
    hatRoomChangeDelegate = std::move(delegate);
    changeRoomButton->Object().SetActive(bool(hatRoomChangeDelegate));
}

void SelectCatPanel::ConfigureForFTU() {
    closeButton->SetInteractable(false);
}

void SelectCatPanel::ReturnToNormal() {
    closeButton->SetInteractable(true);
    changeRoomButton->SetInteractable(true);
}

// --- While the player looks for a cat

void SelectCatPanel::OnShow() {
    words->SetText(
        Translation::Get(hatRoomChangeDelegate ? "Panels/SelectCatPanel/WhoGetsHat" : "Panels/SelectCatPanel/Prompt"));
    MasterCamera& camera = *MasterCamera::Instance();
    // The earlier value is kept for Hide, so a lock that was there before outlasts this panel.
    wasLockingInRoomBeforeShow = std::exchange(camera.lockPlayerInRoom, true);
    isChoosing = true;
    BlockConfigureTap = false;
    Gestures::Add(tapRecognizer);
}

void SelectCatPanel::OnFrame() {
    const HUDPanel* hud = isChoosing ? Hud() : nullptr;
    // The introduction keeps the HUD's buttons, which need the room. Its paw shows the only cat that is asked for.
    prompt->SetActive(!hud || hud->HidingButtons());
}

void SelectCatPanel::OnTap() {
    const MasterCamera* camera = MasterCamera::Instance();
    if (!camera || BlockConfigureTap || tapRecognizer.WasOnInterface()) return;
    RuredController* cat = camera->CatAt(tapRecognizer.Focus());
    if (!cat) return;
    LastTap::Current().Note(tapRecognizer.Focus(), &Object());
    // The selection is set before the delegate and the closing action run, so both can already
    // rely on it.
    PlayerKitties::Instance()->SelectedRured = cat->Record();
    catSelectionDelegate(cat);
    Hide();
}

// --- Its ends

void SelectCatPanel::ChangeRoomPressed() {
    hatRoomChangeDelegate();
}

void SelectCatPanel::Cancel() {
    catSelectionDelegate(nullptr);
    Hide();
}

void SelectCatPanel::Hide() {
    // Only the first Hide after OnShow gets in here. A repeated one would otherwise write the old
    // lock value over whatever has been set since.
    if (std::exchange(isChoosing, false)) {
        Gestures::Remove(tapRecognizer);
        BlockConfigureTap = false;
        if (MasterCamera* camera = MasterCamera::Instance()) camera->lockPlayerInRoom = wasLockingInRoomBeforeShow;
        if (HUDPanel* hud = Hud()) hud->ShowRuredVisitTimer(true);
    }
    Panel::Hide();
    closedDelegate.RunOnce();
}

}  // namespace game
