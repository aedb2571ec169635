/*
 * Leads the player from the bedroom to the shop button, and lets the dialogue begin once the store
 * opens. PrepareMoment sets the camera, the listener and the pointers; OnPanelShown swaps the
 * pointers for the dialogue. TriggerMoment is empty here, so opening the store doesn't by itself
 * end the step.
 */
#include "game/story/moments/StoryMomentShopButtonHighlight.h"

#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/shop/store/StorePanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool shopButtonHighlightKnown = StoryMoment::Join<StoryMomentShopButtonHighlight>();

void StoryMomentShopButtonHighlight::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMomentDialogue::PrepareMoment(firstMomentAfterRestart);
    const HouseController* house = HouseController::Instance();
    if (MasterCamera* camera = Camera(); camera && house)
        camera->EnterRoomCam(house->GetRoom(HouseController::MasterBedroomR02Identifier), instantly);
    // Added before the HUD is looked for: without a HUD nothing is pointed at, but the store still
    // starts the dialogue.
    PanelManager::Instance()->onPanelShown.Add(this, &StoryMomentShopButtonHighlight::OnPanelShown);
    HUDPanel* hud = HUDPanelRef();
    if (!hud) return;
    hud->ShowButtons(true);
    EnableHudButtonHighlight(HUDPanel::Buttons::Shop);
    tutorialHand = PointAt(HUDPanel::Buttons::Shop);
}

void StoryMomentShopButtonHighlight::OnPanelShown(Panel& panel) {
    // The event tells of other panels too, and those must leave the hand where it is.
    if (!panel.Object().Get<StorePanel>()) return;
    SayDialogue(true);
    TakeAway(tutorialHand);
    DisableHudButtonHighlight(HUDPanel::Buttons::Shop);
}

void StoryMomentShopButtonHighlight::TriggerComplete() {
    PanelManager::Instance()->onPanelShown.Remove(this, &StoryMomentShopButtonHighlight::OnPanelShown);
    TakeAway(tutorialHand);
    StoryMomentDialogue::TriggerComplete();
}

}  // namespace game
