/*
 * Leads the player from the map button to a place, its card and the panel of lures, until a cat
 * sets out. Panel events drive it: closing a panel leads back to the map button, opening the map
 * chooses a place, and opening its card lets the visit go on, after some words if there are any.
 * The chosen place is kept in forcedLocation, which the actual departure overwrites.
 * TriggerComplete stops the words and listeners and gives the map and the lures back.
 */
#include "game/story/moments/StoryMomentSendExploringFromHUD.h"

#include "game/cats/PlayerKitties.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationItem.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/netclient/transport/CVLog.h"
#include "game/quests/RuredQuestManager.h"
#include "game/quests/stories/StoryChainController.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool sendExploringKnown = StoryMoment::Join<StoryMomentSendExploringFromHUD>();

void StoryMomentSendExploringFromHUD::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    if (PawManager* paws = PawManager::Instance()) paws->CleanupAllHands(true);
    if (lockHardwarePurchase) LockHardwarePurchase();
    if (LuresPanel* lures = Lures(); lures && forceFreeExploring) lures->forceFreeExploringCost = true;
    // Checked before the listeners are set up, so that a step which is skipped doesn't react to
    // panels.
    if (!skipIfCatOwnedCatId.empty() && PlayerKitties::Instance()->ContainsRuredId(skipIfCatOwnedCatId))
        return TriggerMoment();
    if (MapPanel* map = Map()) map->LockAll(false);
    ListenToPanels(true);
    ListenToExplorers(true);
    if (!storyChain.empty()) StartTask(BeginStory());
    SetReminderText("");
    LockSlidingDrawer();
    // Without a restart, the closing of the panel with the words reaches OnPanelHidden, which
    // leads on from there.
    if (!firstMomentAfterRestart) return;
    // Nobody's words are on the screen whose end would lead there.
    if (!storyChain.empty()) return ForceMapButton();
    UnlockOnly({HUDPanel::Buttons::Map});
    tutorialHand = PointAt(HUDPanel::Buttons::Map);
}

Task StoryMomentSendExploringFromHUD::BeginStory() {
    co_await Until(
        [] { return !StoryChainController::InstanceIsNull() && StoryChainController::Instance()->Initialized(); });
    StoryChainController& stories = *StoryChainController::Instance();
    const StoryChain* chain = stories.FindChain(storyChain);
    // After a restart the story may be running or finished already. It is started only if it is
    // neither.
    const bool isTold = chain && (stories.ActiveChain() == chain || stories.StoryComplete(chain));
    if (!isTold && !stories.StartChain(chain))
        co_return CVLog::LogError("Woooahh nelly! failed to start the story chain? why is this?");
    RuredQuestManager::Instance()->CancelWithoutSkipping(0);
}

// --- The way

// Somebody's words were read, or a new level was celebrated after a restart: nothing else is to be done.
void StoryMomentSendExploringFromHUD::OnPanelHidden(Panel& panel) {
    // What is said of the place belongs to its card, and comes with it again.
    if (panel.Object().Get<MapPanel>()) telling.Stop();
    ForceMapButton();
}

void StoryMomentSendExploringFromHUD::OnPanelShown(Panel& panel) {
    TakeAway(tutorialHand);
    if (panel.Object().Get<MapPanel>()) LeadToPlace();
    if (!panel.Object().Get<LuresPanel>()) return;
    Lures()->ForceVisit();
    // From the lures on, closing a panel must no longer send the player back to the map button.
    ListenToPanels(false);
}

void StoryMomentSendExploringFromHUD::LeadToPlace() {
    MapPanel& map = *Map();
    // What was locked before is released first, so that this doesn't undo the forced tap set
    // below.
    map.ReturnToNormal();
    // The first option in the order of the list with room for a cat wins: with 0, 2 and 1 free
    // places at A, B and C it is B. Unknown ids are passed over, and if all are full no place is
    // forced.
    const auto free = std::ranges::find_if(forceLocationOptions, [](const std::string& id) {
        const LocationItem* place = FindPlace(id);
        return place && ExplorationManager::Instance()->FreePlacesAt(*place) > 0;
    });
    if (free != forceLocationOptions.end()) {
        forcedLocation = FindPlace(*free);
        map.ForceTapLocation(forcedLocation);
    }
    if (HUDPanel* hud = HUDPanelRef()) hud->ShowOverlay(false);
    // Stays locked until LetVisit, so nobody sets out before the words about the place are read.
    LockVisitButton(true);
    ListenToCard(true);
}

void StoryMomentSendExploringFromHUD::OnCard(bool shown) {
    if (!shown) return;
    // One opening of the card is enough. If the map is closed and opened again, LeadToPlace
    // listens anew and the words get another chance.
    ListenToCard(false);
    if (infoDialogue.empty())
        LetVisit();
    else
        telling = StartTask(TellOfPlace());
}

Task StoryMomentSendExploringFromHUD::TellOfPlace() {
    co_await RealSeconds(infoDialogueDelay);
    Say(DialogueCharacters::HelenaWinthrop, infoDialogue, {this, &StoryMomentSendExploringFromHUD::LetVisit}, true);
}

void StoryMomentSendExploringFromHUD::LetVisit() {
    MapPanel* map = Map();
    // The words may end after the map was left or the step was over, and then there is no card to
    // force.
    if (!GoesOn() || !PanelManager::Instance()->IsPanelActive<MapPanel>()) return;
    LockVisitButton(false);
    map->ForceVisit();
    map->ForceZoomedView(forcedLocation);
}

// The next step begins on the map, without the card of the place. In between, the house would be seen for a moment.
void StoryMomentSendExploringFromHUD::LeaveMap() {
    HideMap();
    if (PanelManager::Instance()->IsPanelActive<LuresPanel>()) Lures()->leadsToMap = true;
}

void StoryMomentSendExploringFromHUD::ListenToExplorers(bool on) {
    Listen(ExplorationManager::Instance()->onCatExplorationStart, this,
           &StoryMomentSendExploringFromHUD::OnExplorationStart, on);
}

void StoryMomentSendExploringFromHUD::OnExplorationStart(const CatRecord&, const LocationItem& location) {
    ListenToExplorers(false);
    // The player may have gone elsewhere than the forced place. The address is kept, not a copy,
    // so the item must outlive its use here.
    forcedLocation = &location;
    if (MapPanel* map = Map()) map->ReturnToNormal();
}

void StoryMomentSendExploringFromHUD::TriggerComplete() {
    // Stopped first, or the words about the place could still begin after the step has ended.
    telling.Stop();
    ListenToPanels(false);
    LeaveMap();
    ListenToCard(false);
    ListenToExplorers(false);
    LockVisitButton(false);
    if (LuresPanel* lures = Lures()) lures->ReturnToNormal();
    if (HUDPanel* hud = HUDPanelRef()) hud->ShowOverlay(false);
    StoryMoment::TriggerComplete();
}

}  // namespace game
