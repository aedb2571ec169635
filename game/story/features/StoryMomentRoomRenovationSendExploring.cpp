#include "game/story/features/StoryMomentRoomRenovationSendExploring.h"

#include "game/app/attention/Occupation.h"
#include "game/cats/PlayerKitties.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/renovation/RenovatePanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

static constexpr const char* park = "Waverly Park";

static const bool materialTripKnown = StoryMoment::Join<StoryMomentRoomRenovationSendExploring>();

static bool CanSendSomebody() {
    return !PlayerKitties::Instance()->CatsAvailableForExploration().empty();
}

bool StoryMomentRoomRenovationSendExploring::IsSomebodyThere() {
    return ExplorationManager::Instance()->ExploringCatsCountForLocation(FindPlace(park)) > 0;
}

// The map, on which nothing else can be done, would shut in whoever has nobody to send. And whoever is on it already
// may be about to send somebody elsewhere.
bool StoryMomentRoomRenovationSendExploring::CanBegin() const {
    const PanelManager& panels = *PanelManager::Instance();
    const bool isFree = Occupation::HandsAreFree() || panels.IsPanelActive<RenovatePanel>();  // where it was asked for
    return isFree && !panels.IsPanelActive<MapPanel>() && (IsSomebodyThere() || CanSendSomebody());
}

void StoryMomentRoomRenovationSendExploring::PrepareMoment(bool) {
    if (MasterCamera* camera = Camera())
        StartTask(
            camera->CenterOnRoom(HouseController::Instance()->GetRoom(HouseController::TerracedGardenFY02Identifier)));
    Lures()->SetLurePanelExploreDelegate(WhenDone());
    Card()->FtuMode = true;
    // Else the end of what is on the screen leads to the map.
    const bool isAlone = !PanelManager::Instance()->GetActivePanel();
    StoryMomentSendExploringFromHUD::PrepareMoment(isAlone);
}

void StoryMomentRoomRenovationSendExploring::OnPanelShown(Panel& panel) {
    const bool isThere = IsSomebodyThere();
    // The last cat may have moved to the album on the way to the map.
    if (!panel.Object().Get<MapPanel>() || (!isThere && CanSendSomebody()))
        return StoryMomentSendExploringFromHUD::OnPanelShown(panel);
    Map()->ReturnToNormal();
    if (isThere) MapManager::ShowMap(FindPlace(park));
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
