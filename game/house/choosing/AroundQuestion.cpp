/*
 * Switches the parts of the HUD and the renovation signs that surround a question. Without a HUD
 * panel, only the flag for quests changes; without a house, the signs are left alone.
 */
#include "game/house/choosing/AroundQuestion.h"

#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

void AroundQuestion::ShowHud(bool buttons, bool rest) {
    Do(hudFeatures->showQuests, rest);
    HUDPanel* hud = PanelManager::Find<HUDPanel>();
    if (!hud) return;
    hud->ToggleButtonPanels(buttons);
    // Somebody else may have hidden them before.
    const bool tools = buttons && !hud->HidingButtons();
    hud->ShowInventoryButton(tools);
    hud->ShowCameraButton(tools);
    if (engine::SceneObject* offers = hud->SpecialDealContainer()) offers->SetActive(tools);
    hud->ShowRuredVisitTimer(rest);
}

void AroundQuestion::ShowSigns(bool show) {
    if (const HouseController* house = HouseController::Instance())
        for (const RoomManager* room : house->AllRooms()) room->RenovateInfo()->Object().SetActive(show);
}

}  // namespace game
