#include "game/story/features/StoryMomentRoomRenovationSendExploring.h"

#include "game/exploration/ExplorationManager.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

static const bool materialTripKnown = StoryMoment::Join<StoryMomentRoomRenovationSendExploring>();

void StoryMomentRoomRenovationSendExploring::PrepareMoment(bool firstMomentAfterRestart) {
    if (MasterCamera* camera = Camera())
        StartTask(
            camera->CenterOnRoom(HouseController::Instance()->GetRoom(HouseController::TerracedGardenFY02Identifier)));
    Lures()->SetLurePanelExploreDelegate(WhenDone());
    Card()->FtuMode = true;
    StoryMomentSendExploringFromHUD::PrepareMoment(firstMomentAfterRestart);
}

void StoryMomentRoomRenovationSendExploring::OnPanelShown(Panel& panel) {
    const LocationItem* park = FindPlace("Waverly Park");
    const bool isThere = ExplorationManager::Instance()->ExploringCatsCountForLocation(park) > 0;
    if (!panel.Object().Get<MapPanel>() || !isThere) return StoryMomentSendExploringFromHUD::OnPanelShown(panel);
    Map()->ReturnToNormal();
    MapManager::ShowMap(park);
    Complete();
}

// A card of theirs would open over the dimmed house.
void StoryMomentRoomRenovationSendExploring::OnPanelHidden(Panel& panel) {
    StoryMomentSendExploringFromHUD::OnPanelHidden(panel);
    LockQuestCells();
}

void StoryMomentRoomRenovationSendExploring::TriggerComplete() {
    Lures()->SetLurePanelExploreDelegate({});
    Card()->FtuMode = false;
    DisableHudButtonHighlight(HUDPanel::Buttons::Map);
    StoryMomentSendExploringFromHUD::TriggerComplete();
    TriggerNext(MomentTriggers::RR4_RushExploration);
}

}  // namespace game
