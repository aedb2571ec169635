/*
 * Keeps the cats that are on a trip in one list, exploringCats, whose entries are shared records
 * of the player's collection. Sending a cat marks its record, saves collection and list, and takes
 * the cat out of the house. Homecoming runs through LetIn, which copies the record, ends the trip
 * and puts the cat back, and the finds are then drawn from that copy. The order matters, as ending
 * a trip clears the place and may lock an island area. Registrations at start-up connect the list
 * to arrivals, reminders and calls home.
 */
#include "game/exploration/ExplorationManager.h"

#include "engine/core/Contains.h"
#include "engine/core/Time.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/device/Notifications.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/rewards/BaseReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/exploration/LocationManager.h"
#include "game/house/HouseController.h"
#include "game/house/HouseDebug.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/states/GameState.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using engine::Time;

REGISTER_COMPONENT(ExplorationManager)

namespace {

const std::string explorersKey = "ExplorationManager_Collection",
                  hardwareKey = "ExplorationManager_HardwareRewardsEnabled";

// Reads the place from the record, so it has to be asked before EndTrip clears it. Without a cat
// or a LocationManager there is no place, and callers must cope with null.
const LocationItem* PlaceOf(const CatRecord& kitty) {
    const LocationManager* places = LocationManager::Instance();
    return places && kitty ? places->GetLocationWithName(kitty->location) : nullptr;
}

bool IsStillAt(const LocationItem* location, const CatRecord& kitty) {
    return location && kitty->location == location->Id() && !kitty->HasFinishedExploring();
}

template <class Test>
std::vector<CatRecord> Only(std::vector<CatRecord> cats, Test test) {
    // The vector came by value, so the manager's own list stays whole. Callers may therefore loop
    // over the result while each step removes a cat from exploringCats.
    std::erase_if(cats, [&](const CatRecord& kitty) { return !test(kitty); });
    return cats;
}

void HideMap() {
    if (PanelManager* panels = PanelManager::Instance()) panels->HidePanel("MapPanel");
}

// The house isn't seen in between.
void LeaveMapForFinds() {
    const engine::Component* map = PanelManager::Find("MapPanel");
    if (!map) return;
    auto& panel = *map->Object().Get<Panel>();
    // The afterimage has to be asked for before Hide, and only for a map that is on screen and not
    // already on its way out.
    if (panel.Object().ActiveInHierarchy() && !panel.IsGoing()) Afterimages::LetFollow(panel);
    panel.Hide();
}

// Who comes home from an area of the island has opened its only chest of this round.
void CloseIslandArea(const CatRecord& kitty, const LocationItem* location) {
    if (location && !ExplorationRewards::WasHomeBeforeRound(kitty))
        LocationManager::Instance()->SetIslandLockState(location->Id(), true);
}

// Each find is dereferenced unchecked, so a list handed to ForceNextRewards must hold no null
// entries.
bool HoldsChest(const Finds& finds) {
    return std::ranges::any_of(finds,
                               [](const auto& find) { return find->GetRewardType() == PlayerReward::Reward::Chest; });
}

// Nobody is called away from the cat that he follows.
bool MayExplorersCome() {
    const ExplorationManager* explorers = ExplorationManager::Instance();
    return explorers && !explorers->ExploringKittiesReadyToReturn(false).empty() && !MasterCamera::ShowsCat();
}

// The bool exists so that Join runs during static initialisation. The callback uses Instance()
// unchecked, relying on MayExplorersCome, which is false without a manager.
const bool explorersCome =
    Arrivals::Join(Arrival::Explorers, {.quiet = 0.7f, .waits = MayExplorersCome, .come = [] {
                                            ExplorationManager::Instance()->ReturnExploringKittiesToHouse(false);
                                        }});

const bool remindsOfExplorers = StepList<ReminderOf>::Join(ReminderOf::Explorers, [] {
    if (const ExplorationManager* explorers = ExplorationManager::Instance()) explorers->SetExplorationNotification();
});
const bool comesWhenCalled = StepList<CallHome>::Join(CallHome::Explorers, [] {
    ExplorationManager* explorers = ExplorationManager::Instance();
    if (!explorers) return;
    // True takes everybody, whether the time is up or not, and false leaves out the finds. The
    // trips end and the cats are put back, but nothing is drawn or noted in the ledger here.
    for (const CatRecord& kitty : explorers->ExploringKittiesReadyToReturn(true))
        explorers->RemoveExploringCat(kitty, false);
});

}  // namespace

void ExplorationManager::OnCreated() {
    // The first manager stays the one in charge. A second one returns here, before it could
    // subscribe and handle each event twice.
    if (*instance) return;
    *instance = this;
    PlayerKitties& cats = *PlayerKitties::Instance();
    cats.onCollectionLoaded.Add(this, &ExplorationManager::LoadExplorers);
    cats.onCatLeaves.Add(this, &ExplorationManager::OnCatLeaves);
    // Looks the manager up at each call instead of capturing this, so the count falls back to 0
    // when there is none. Cats whose time is up still count until they are let in.
    hudFeatures->catsExploring = [] { return Instance() ? static_cast<int>(Instance()->exploringCats.size()) : 0; };
    DebugMenu::SetToggle("ExplorationManager_ResetRewardsCooldown", "Rewards Cooldown", rewards.HasRewardsCooldown(),
                         {this, [this](bool cooldown) { rewards.ToggleRewardsCooldown(cooldown); }});
    DebugMenu::SetFunction("ExplorationManager_SendAnyCat", "Send Any Cat Exploring",
                           {this, &ExplorationManager::SendAnyCat});
    DebugMenu::SetFunction("ExplorationManager_ReturnExplorers", "Return Explorers",
                           {this, [this] { ReturnExploringKittiesToHouse(true); }});
}

// --- Who is away

// What the collection says counts. The list only knows who left first.
void ExplorationManager::LoadExplorers() {
    PlayerKitties& cats = *PlayerKitties::Instance();
    exploringCats.clear();
    const auto add = [&](const CatRecord& kitty) {
        // The second pass below meets the cats of the first again, so without the check for
        // duplicates each would be listed twice.
        if (kitty && kitty->exploring && !engine::Contains(exploringCats, kitty)) exploringCats.push_back(kitty);
    };
    const std::vector<CatRecord> stored = JsonHelper::FromCVNetJson<CatRecord>(explorersKey);
    // The stored copies serve for their ids and order alone; what goes into the list is the
    // collection's own record, so later changes reach the record that is saved. With A, B and C
    // stored and B no longer exploring, the list becomes A, C, and 2 against 3 entries has it
    // saved anew.
    for (const CatRecord& kitty : stored)
        if (kitty) add(cats.GetRured(kitty->catId));
    // Cats that are marked as exploring but were not stored come last, in the order of the
    // collection.
    for (const CatRecord& kitty : cats.CatCollection()) add(kitty);
    if (exploringCats.size() != stored.size()) SaveExplorers();
    SetExplorationNotification();
}

void ExplorationManager::SaveExplorers() {
    JsonHelper::SaveCVNetJson(explorersKey, exploringCats);
}

std::vector<std::string> ExplorationManager::ExploringCatIds() const {
    std::vector<std::string> ids;
    for (const CatRecord& kitty : exploringCats) ids.push_back(kitty->catId);
    return ids;
}

std::vector<CatRecord> ExplorationManager::GetExploringCatsForLocation(const LocationItem* location) const {
    return Only(exploringCats, [&](const CatRecord& kitty) { return IsStillAt(location, kitty); });
}

int ExplorationManager::ExploringCatsCountForLocation(const LocationItem* location) const {
    return static_cast<int>(
        std::ranges::count_if(exploringCats, [&](const CatRecord& kitty) { return IsStillAt(location, kitty); }));
}

int ExplorationManager::FreePlacesAt(const LocationItem& location) const {
    // Whoever waits to come home from an area of the island has its only chest, also once the trip is over.
    if (LocationManager::IsIslandArea(&location) && IsAnybodyAt(location)) return 0;
    // Cats whose time is up give their place free before they are let in. With room for 3, one cat
    // still out and one waiting to come home, 3 - 1 = 2 more may go. On an island area the same
    // waiting cat blocks the place, as handled above.
    return location.MostCats() - ExploringCatsCountForLocation(&location);
}

bool ExplorationManager::IsAnybodyAt(const LocationItem& location) const {
    return std::ranges::any_of(exploringCats, [&](const CatRecord& kitty) { return kitty->location == location.Id(); });
}

std::vector<CatRecord> ExplorationManager::ExploringMysteryIslandCats() const {
    return Only(exploringCats, [](const CatRecord& kitty) { return LocationManager::IsIslandArea(PlaceOf(kitty)); });
}

std::vector<CatRecord> ExplorationManager::ExploringKittiesReadyToReturn(bool forceHome) const {
    return Only(exploringCats, [&](const CatRecord& kitty) { return forceHome || kitty->HasFinishedExploring(); });
}

// --- Sending

void ExplorationManager::AddExploringCat(const CatRecord& kitty, const LocationItem& location,
                                         float forcedExplorationDuration) {
    // A null cat or one already away is ignored without a word. Neither free places nor locks are
    // looked at here, so the caller checks them first, as SendAnyCat does.
    if (!kitty || engine::Contains(exploringCats, kitty)) return;
    kitty->placed = false;
    kitty->SetExploring(true, CalculateExplorationReturnDate(location, forcedExplorationDuration), location.Id());
    exploringCats.push_back(kitty);
    PlayerKitties::Instance()->SaveCats();
    SaveExplorers();
    SetExplorationNotification();
    HouseCats::RemoveCat(HouseCats::Find(kitty->catId), false);
    // Listeners are told last, when record, list and reminders already show the new trip.
    onCatExplorationStart(kitty, location);
    // The count stops one past the goal instead of growing with each trip. With a goal of 5, the
    // sixth cat still finds 5 - 5 = 0 and makes it 6; from then on the difference is -1 and
    // nothing is added.
    if (SendsUntilStCatrick() >= 0) numberOfCatsSentExploring += 1;
}

engine::DateTime ExplorationManager::CalculateExplorationReturnDate(const LocationItem& location,
                                                                    float forcedDuration) {
    using engine::TimeSpan;
    // Zero or less counts as not forced. Otherwise the place draws a number that is read as
    // minutes for an island area and as seconds elsewhere, so a 30 is half an hour or half a
    // minute.
    if (forcedDuration > 0) return Time::UtcNow() + TimeSpan::FromMinutes(forcedDuration);
    const int time = location.GetRandomVisitTime();
    return Time::UtcNow() +
           (LocationManager::IsIslandArea(&location) ? TimeSpan::FromMinutes(time) : TimeSpan::FromSeconds(time));
}

void ExplorationManager::SetExplorationNotification() const {
    if (!Notifications::IsActive()) return;
    // Only the reminder of the return is dropped. The one about nobody being out was set for after
    // the last return and still holds when the house is full.
    if (exploringCats.empty()) return Notifications::CancelNotification(NotificationID::ExplorationReturningRured);
    // Starting from now keeps the reminder out of the past when all trips are over. With returns
    // at 10:00 and 12:00 and now 9:00, the player hears at 12:00, and the second reminder counts
    // its hours from there.
    engine::DateTime last = Time::UtcNow();
    for (const CatRecord& kitty : exploringCats) last = std::max(last, engine::DateTime(kitty->explorationReturn));
    const engine::DateTime home = last.ToLocal();
    const int hours = PlayerDataManager::Instance().exploration.noCatsInNeighbourhoodDuration;
    Notifications::Remind(NotificationID::ExplorationReturningRured, home);
    Notifications::Remind(NotificationID::NoCatsInNeighbourhood, home + engine::TimeSpan::FromHours(hours));
}

int ExplorationManager::SendsUntilStCatrick() const {
    return PlayerDataManager::Instance().exploration.numberOfCatsSentExploring - numberOfCatsSentExploring;
}

bool ExplorationManager::CanFindStCatrick() const {
    return SendsUntilStCatrick() <= 0;
}

void ExplorationManager::SendAnyCat() {
    const LocationManager& places = *LocationManager::Instance();
    const std::vector<CatRecord> cats = PlayerKitties::Instance()->CatsAvailableForExploration();
    // The first open place with room gets the last available cat, and the return ends the search.
    // Without such a place or cat nothing happens.
    for (const LocationItem* place : places.LocationsWithoutMysteryIslandAreas())
        if (!cats.empty() && places.IsLocationAvailable(place) && FreePlacesAt(*place) > 0)
            return AddExploringCat(cats.back(), *place);
}

// --- Coming home

void ExplorationManager::OnFrame() {
    HideMapForStory();
    HouseController* house = HouseController::Instance();
    // The limits on finds are reset only while the house is in its GameState, so a wait that runs
    // out in another state takes effect on return to it.
    if (house && house->StateMachine().IsState<GameState>()) rewards.CheckRewardDates();
}

void ExplorationManager::HideMapForStory() {
    const PanelManager* panels = PanelManager::Instance();
    const Panel* top = panels ? panels->GetActivePanel() : nullptr;
    // Without an answer from the feature the map stays. Otherwise it goes when another panel lies
    // on top of it, except for dialogues and daily rewards; the map itself being on top changes
    // nothing.
    if (!top || !Ask(explorationFeatures->mapGivesWay, false)) return;
    const auto isMap = [](const engine::Ref<Panel>& panel) { return panel && panel->Type().name == "MapPanel"; };
    if (std::ranges::none_of(panels->ActivePanels(), isMap)) return;
    const std::string_view name = top->Type().name;
    if (name != "MapPanel" && name != "DialoguePanel" && name != "DailyRewardsPanel") HideMap();
}

void ExplorationManager::ReturnExploringKittiesToHouse(bool forceHome) {
    const ByItself clockDoesIt;  // what a player did to hasten it is his
    // The range is a list of its own, which this loop needs because each completed trip erases an
    // entry from exploringCats.
    for (const CatRecord& kitty : ExploringKittiesReadyToReturn(forceHome)) CompleteCatExploration(kitty, true);
}

// The record is taken by value, so it outlives its entry in exploringCats even when the caller
// passed that very entry.
void ExplorationManager::CompleteCatExploration(CatRecord kitty, bool allowRewards) {
    if (!kitty) return;
    // A record that is not exploring can only be a leftover in the list. It is dropped without
    // finds, events or a story cue.
    if (!kitty->exploring) {
        RemoveRuredFromExploringCatsList(kitty);
        return;
    }
    const bool storyGoesOn = !storyQuestions->allTutorialGroupsCompleted() || !storyQuestions->hasCompletedHatsFtu() ||
                             !storyQuestions->hasCompletedMysteryIsland();
    // The map has to go before the next call, which shows the finds.
    if (storyGoesOn) LeaveMapForFinds();
    RemoveExploringCat(kitty, allowRewards);
    GiveStoryCue("ExplorationComplete");
    SetExplorationNotification();
}

void ExplorationManager::RemoveExploringCat(CatRecord kitty, bool allowRewards) {
    // Must come before LetIn, which clears the location in the record. Afterwards neither the
    // finds nor the event would know where the cat has been.
    const LocationItem* location = PlaceOf(kitty);
    const CatRecord explorer = LetIn(kitty, location);
    if (!explorer) return;
    if (allowRewards) ShowExplorationRewards(kitty, explorer, location);
    if (location) onCatExplorationEnd(kitty, *location);
}

Finds ExplorationManager::CompleteCatExplorationAndCollectRewards(CatRecord kitty) {
    if (!kitty) return {};
    if (!kitty->exploring) {
        RemoveRuredFromExploringCatsList(kitty);
        return {};
    }
    Finds finds;
    const LocationItem* location = PlaceOf(kitty);
    if (const CatRecord explorer = LetIn(kitty, location)) {
        // Here listeners hear of the homecoming before the finds are drawn, the other way round
        // than in RemoveExploringCat. Without a known place the event is left out, but finds that
        // need no place are still drawn.
        if (location) onCatExplorationEnd(kitty, *location);
        finds = *GenerateRewardsForRured(explorer, location);
    }
    GiveStoryCue("ExplorationComplete");
    return finds;
}

CatRecord ExplorationManager::LetIn(const CatRecord& kitty, const LocationItem* location) {
    if (!kitty) return nullptr;
    // A copy of the record itself, not of the pointer: EndTrip changes the shared record, and the
    // finds depend on its state during the trip.
    const auto explorer = std::make_shared<CustomRuredAttributes>(*kitty);
    // Has to be settled before EndTrip, which may lock the area for this very cat. Asked
    // afterwards, the first cat of a round would find the area locked by itself and lose its
    // chest.
    foundAreaEmpty = LocationManager::IsIslandArea(location) &&
                     LocationManager::Instance()->IsLocationLocked(location) &&
                     !ExplorationRewards::WasHomeBeforeRound(explorer);
    if (!EndTrip(kitty)) return nullptr;
    PlayerKitties::Instance()->SaveCats();
    // A cat that is already in its room yields null, so it brings no finds and raises no event,
    // though its trip has ended and is saved.
    const bool isHome = ReturnExploringRuredToRoom(HouseController::FindRoom(kitty->roomNumber), kitty);
    return isHome ? explorer : nullptr;
}

bool ExplorationManager::RemoveRuredFromExploringCatsList(const CatRecord& kitty) {
    // Saves only when something was erased. The result tells EndTrip whether the cat was on the
    // list at all.
    if (std::erase(exploringCats, kitty) == 0) return false;
    SaveExplorers();
    return true;
}

bool ExplorationManager::EndTrip(const CatRecord& kitty) {
    // Comes first because PlaceOf still needs the location that is cleared below.
    CloseIslandArea(kitty, PlaceOf(kitty));
    if (!RemoveRuredFromExploringCatsList(kitty)) return false;
    kitty->exploring = false;
    kitty->placed = true;
    kitty->location.clear();
    return true;
}

bool ExplorationManager::ReturnExploringRuredToRoom(const RoomManager* room, const CatRecord& kitty) {
    // Only a room that already holds the cat stops it here. Without any room it goes on to
    // ReturnToHouse, which decides where it belongs.
    if (room && room->IsCatInRoom(kitty->catId)) {
        CVLog::LogFormat("Already added to room {0}, ignoring attempt", kitty->roomNumber);
        return false;
    }
    PlayerKitties::Instance()->ReturnToHouse(kitty);  // or into the album, if its room is not of this version
    return true;
}

// Who is given away on a trip doesn't come back through the door.
void ExplorationManager::OnCatLeaves(const CatRecord& kitty, bool) {
    // Uses EndTrip instead of LetIn, so the cat is not put into a room, brings no finds and raises
    // no event.
    if (EndTrip(kitty)) SetExplorationNotification();
}

// --- Finds

void ExplorationManager::ShowExplorationRewards(const CatRecord& kitty, const CatRecord& explorer,
                                                const LocationItem* location) {
    // Returns before anything is drawn, so without a place or a way to show them no finds enter
    // the ledger and forced ones wait for the next cat.
    if (!location || !explorationFeatures->showFinds) return;
    explorationFeatures->showFinds(kitty, *location, GenerateRewardsForRured(explorer, location));
}

// A story that begins a step anew may bring what a cat has brought already, and nobody has collected.
void ExplorationManager::ForceNextRewards(std::shared_ptr<Finds> finds) {
    // The list is shared with the caller, who may still add to it until a cat takes it. Passing
    // null takes back what was forced before.
    forcedRewards = std::move(finds);
    PendingManager* ledger = PendingManager::Instance();
    if (!ledger || !forcedRewards) return;
    for (const auto& find : *forcedRewards) ledger->LeaveTo(*find);
}

std::shared_ptr<Finds> ExplorationManager::GenerateRewardsForRured(const CatRecord& kitty,
                                                                   const LocationItem* location) {
    // Forced finds without a chest stay in place when a cat comes from the island, and wait for
    // the next cat from elsewhere. The order of the tests matters: forcedRewards is dereferenced
    // only once it is known to be there. foundAreaEmpty belongs to the cat last let in, so this
    // has to follow its LetIn before another cat comes home.
    if (!CanShowForcedRewards() || (LocationManager::IsIslandArea(location) && !HoldsChest(*forcedRewards)))
        // Each area has one chest a round. Who comes too late brings what can be found anywhere.
        return std::make_shared<Finds>(rewards.RandomisedRewards(kitty, foundAreaEmpty ? nullptr : location));
    // It is found once.
    const std::shared_ptr<Finds> finds = std::exchange(forcedRewards, nullptr);
    // RandomisedRewards makes its own ledger entries, but forced finds bypass it and need theirs
    // here.
    ExplorationRewards::NoteInLedger(*finds);
    return finds;
}

bool ExplorationManager::HardwareRewardsEnabled() {
    // Once stored, the answer stays true without asking the story again, so a later change in the
    // tutorials' state doesn't take materials away.
    if (CVPlayerPrefs::GetBool(hardwareKey)) return true;
    if (!storyQuestions->allTutorialGroupsCompleted()) return false;
    CVPlayerPrefs::SetBool(hardwareKey, true);
    return true;
}

}  // namespace game
