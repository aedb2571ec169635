/*
 * Has the player send a cat to a set place, and fixes what it will find. With no cat away,
 * PrepareMoment speaks and LeadToMap forces the map button; when the lures panel then hides,
 * OnPanelHidden starts ForceRush. With a cat away already, PrepareMoment shows the map and starts
 * ForceRush directly, so both ways meet there. TriggerComplete ends the listening and puts map,
 * card and lures back.
 */
#include "game/story/moments/StoryMomentForceExplore.h"

#include "game/cats/PlayerKitties.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/exploration/trips/ExplorationPanel.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/story/RewardsManager.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool forceExploreKnown = StoryMoment::Join<StoryMomentForceExplore>();

void StoryMomentForceExplore::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    RoomManager* room = HouseController::Instance()->GetRoom(forceRoomSelectionRoom);
    if (MasterCamera* camera = Camera(); camera && room && focusOnRoom) camera->EnterRoomCam(room, instantly);
    const bool alreadyExploring = PlayerKitties::Instance()->AreAnyKittiesExploring();
    ListenToPanels(true);
    const Panel* top = PanelManager::Instance()->GetActivePanel();
    // Leaves before ForceFinds, so nothing is fixed for a trip that is over. Listening has begun
    // already and is ended by TriggerComplete.
    if (top && top->Object().Get<ExplorationPanel>()) return;  // it is home already
    if (MapZoomedView* card = Card()) card->FtuMode = true;
    if (alreadyExploring) {
        PanelManager::Instance()->ShowPanel<MapPanel>();
        StartTask(ForceRush());
    } else if (MapPanel* map = Map()) {
        map->ForceTapLocation(FindPlace(forcedLocation));
    }
    if (LuresPanel* lures = Lures()) lures->ForceVisit();
    ForceRoom(forceRoomSelectionRoom);
    ForceFinds();
    if (!alreadyExploring)
        Say(DialogueCharacters::Dive, dialogueComponent.HasText() ? Pages{dialogueComponent} : Pages(),
            {this, &StoryMomentForceExplore::LeadToMap}, true);
}

// The list may hold a cat, furniture, both or nothing, with the cat first. A furniture id that
// yields no reward adds nothing.
void StoryMomentForceExplore::ForceFinds() const {
    const auto finds = std::make_shared<Finds>();
    if (forcedCat) finds->push_back(RewardsManager::GenerateCommonCatReward(forceAddToHouse, forceRoomSelectionRoom));
    if (auto furniture =
            RewardsManager::GenerateFurnitureReward(ItemManager::GetShopItem(forcedFurnitureId), forceAddToHouse))
        finds->push_back(std::move(furniture));
    ExplorationManager::Instance()->ForceNextRewards(finds);
}

void StoryMomentForceExplore::LeadToMap() {
    if (GoesOn()) ForceMapButton();
}

// The cat has left.
void StoryMomentForceExplore::OnPanelHidden(Panel& panel) {
    if (!panel.Object().Get<LuresPanel>()) return;
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->ShowOverlay(false);
        hud->UnlockButtons(HUDPanel::AllButtons());
        hud->ShowButtons();
    }
    UnlockSlidingDrawer();
    if (MapZoomedView* card = Card()) card->Hide();
    StartTask(ForceRush());
}

// The panels shown or hidden in this frame get to finish first. The moment may have ended or the
// map gone by then, hence the checks after the wait.
Task StoryMomentForceExplore::ForceRush() {
    co_await EndOfFrame();
    MapPanel* map = Map();
    if (!GoesOn() || !map) co_return;
    map->ForceZoomedView(FindPlace(forcedLocation));
    map->ForceRush();
    LockVisitButton(true);
}

void StoryMomentForceExplore::TriggerComplete() {
    StoryMoment::TriggerComplete();
    // Must come before map and lures are put away, or their hiding could start ForceRush once
    // more.
    ListenToPanels(false);
    TakeAway(tutorialHand);
    if (MapPanel* map = Map()) map->ReturnToNormal();
    HideMap();
    // Takes back the lock that ForceRush has set.
    LockVisitButton(false);
    if (MapZoomedView* card = Card()) card->FtuMode = false;
    if (LuresPanel* lures = Lures()) lures->ReturnToNormal();
}

}  // namespace game
