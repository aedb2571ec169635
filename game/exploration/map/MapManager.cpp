/*
 * Gathers the places of all islands below it into one list, finds them by item or by index, and
 * drives the card of the one that was tapped. Changed locks come in through onLocksChanged and
 * reach the places that are live; the others catch up when they are enabled. What the story asks
 * for ends in flags and buttons of the same places. Showing the map and choosing the island are
 * left to MapPanel, on the same object.
 */
#include "game/exploration/map/MapManager.h"

#include "game/app/util/IconAndText.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapIsland.h"
#include "game/exploration/map/MapLocation.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/map/MapViewTouch.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/house/HouseSteps.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(MapManager)

namespace {

// The constant is there for its initialiser, which joins the map to the start of the house. Both
// functions look up the map only when they are called, so they can be filled in before it exists.
[[maybe_unused]] const bool mapJoined = StepList<HouseStarted>::Join(HouseStarted::Map, [] {
    rewardFeatures->showMapAt = [](const std::string& location) {
        const LocationManager* places = LocationManager::Instance();
        // Without a LocationManager the map opens with no place chosen.
        MapManager::ShowMap(places ? places->GetLocationWithName(location) : nullptr);
    };
    hudFeatures->showMapFor = [](const CatRecord& cat) {
        if (MapManager* map = MapManager::Instance()) map->SetCurrentExplorerRured(cat);
        MapManager::ShowMap(nullptr);
    };
});

}  // namespace

MapManager* MapManager::Instance() {
    return PanelManager::Find<MapManager>();
}

void MapManager::ShowMap(const LocationItem* location) {
    const MapManager* map = Instance();
    if (!map) return;
    auto& panel = *map->Object().Get<MapPanel>();
    location ? panel.ShowWithLocation(location) : panel.Show();
}

void MapManager::OnCreated() {
    if (LocationManager* places = LocationManager::Instance())
        places->onLocksChanged.Add(this, &MapManager::UpdateMapLocations);
    // Somebody whose wish stands beside the map may take the chosen cat along.
    if (!PlayerKitties::InstanceIsNull())
        PlayerKitties::Instance()->onCatLeaves.Add(this, [this](const CatRecord& cat, bool) {
            if (cat == currentExplorerRured) ForgetExplorer();
        });
}

void MapManager::ForgetExplorer() {
    // The chosen cat and its cell in the panel have to go together. With no cat chosen, places no
    // longer pulse to invite one.
    currentExplorerRured = nullptr;
    Object().Get<MapPanel>()->ClearVisitCell();
}

// --- Its places

const std::vector<Ref<MapLocation>>& MapManager::MapLocations() {
    // Gathered once, island after island: if the first has 8 places, the second begins at index 8.
    // Asking an island for its places also builds it, even if it has not been created yet.
    if (!mapLocations.empty()) return mapLocations;
    for (MapIsland* island : Object().GetAllInChildren<MapIsland>(true))
        mapLocations.insert(mapLocations.end(), island->Locations().begin(), island->Locations().end());
    return mapLocations;
}

MapLocation* MapManager::GetMapLocationFromLocationItem(const LocationItem* item) {
    // Compared by id, not by pointer. Null finds nothing.
    for (const Ref<MapLocation>& location : MapLocations())
        if (item && location->LocationItem().Id() == item->Id()) return location.Get();
    return nullptr;
}

int MapManager::IndexOf(const LocationItem* location) {
    const auto& all = MapLocations();
    const auto found = std::find(all.begin(), all.end(), GetMapLocationFromLocationItem(location));
    // 0 also stands for not found. A caller that must tell the two apart asks
    // GetMapLocationFromLocationItem first.
    return found == all.end() ? 0 : static_cast<int>(found - all.begin());
}

MapLocation* MapManager::LocationAt(int index) {
    const auto& all = MapLocations();
    // A negative index becomes a huge number here, so one check covers both ends: -1 gives null.
    const auto place = static_cast<size_t>(index);
    return place < all.size() ? all[place].Get() : nullptr;
}

bool MapManager::IsGoing() const {
    return Object().Get<MapPanel>()->IsGoing();
}

void MapManager::UpdateMapLocations() {
    // Nothing is redrawn while the map is going. The places read their locks afresh when they are
    // next enabled.
    if (IsGoing()) return;
    for (const Ref<MapLocation>& location : MapLocations())
        if (location->Live()) location->UnlockDetails();
    // Whoever went to an area that has closed would find nothing.
    const MapLocation* shown = zoomedLocation->CurrentLocation();
    if (shown && LocationManager::Instance()->IsLocationLocked(&shown->LocationItem())) zoomedLocation->ClosePanel();
}

// --- Its card

void MapManager::ZoomToLocation(MapLocation* item, bool pulseRush) {
    if (!item) return;
    Object().Get<MapPanel>()->ShowIslandOf(item->LocationItem());
    zoomedLocation->Object().SetActive(false);  // it may show another place
    // Configured while it is off, so that the card already has the new place when it is enabled.
    zoomedLocation->ConfigureLocation(item, pulseRush);
    zoomedLocation->Object().SetActive(true);
    mapTouch->LockGestures = true;
    tutorialHand.Remove();
}

void MapManager::CatWasBroughtHome() {
    // Taken before the card closes, so the place can still be brought up to date whatever closing
    // does to the card.
    MapLocation* location = zoomedLocation->CurrentLocation();
    zoomedLocation->ClosePanel();
    if (IsGoing()) return;
    // A story may keep the card open, which shows nobody there then. One that closes takes him along.
    if (!zoomedLocation->IsClosing()) zoomedLocation->ClearIcons();
    if (location && location->Live()) location->ConfigureLocation();
}

// --- The level that opens a place

void MapManager::ShowLevel(float seconds, const Vector3& position, int level) {
    // Stops the earlier wait, which would otherwise hide the new text too soon. With 2.5 seconds
    // each and a second tap after 2, the text now stays until 4.5, not 2.5.
    HideLevel();
    lockLevel->Object().SetPosition(position);
    lockLevel->SetText(Utils::IconAndText::UnlocksAtLevel(level, true));
    lockLevelRoutine = StartTask(ShowLevelFor(seconds));
}

Task MapManager::ShowLevelFor(float seconds) {
    lockLevel->Object().SetActive(true);
    co_await RealSeconds(seconds);
    lockLevel->Object().SetActive(false);
}

void MapManager::HideLevel() {
    lockLevelRoutine.Stop();
    lockLevel->Object().SetActive(false);
}

// --- For the story

void MapManager::PulseLocation(const LocationItem* location, bool pulse) {
    if (MapLocation* found = GetMapLocationFromLocationItem(location)) found->SetPulsing(pulse);
}

void MapManager::PulseLocation(int index, bool pulse) {
    if (MapLocation* location = LocationAt(index)) location->SetPulsing(pulse);
}

void MapManager::ShowFTUTapAtLocation(int index) {
    const MapLocation* location = LocationAt(index);
    // Before the map was first opened, its places are nowhere.
    Box* button = location ? location->LocationButton()->Object().Get<Box>() : nullptr;
    if (button) tutorialHand.TapOn(*button);
}

void MapManager::ShowFTUTapAtLocation(const LocationItem* location) {
    // Checked first because IndexOf gives 0 for an unknown place, and the hand would point at the
    // first one.
    if (GetMapLocationFromLocationItem(location)) ShowFTUTapAtLocation(IndexOf(location));
}

void MapManager::LockLocations(bool lock) {
    for (const Ref<MapLocation>& location : MapLocations()) location->SetInteractable(!lock);
}

void MapManager::UnlockLocation(int index) {
    if (MapLocation* location = LocationAt(index)) location->SetInteractable(true);
}

void MapManager::ForceRushAtLocation(int index, bool force) {
    // Also with force false, so whoever takes a rush back has to unlock the other places
    // afterwards. An index outside the list leaves all of them locked.
    LockLocations(true);
    UnlockLocation(index);
    MapLocation* location = LocationAt(index);
    if (!location) return;
    location->ForceRush(force);
    if (force) PulseRushOnCardOf(*location);
}

void MapManager::SoftRushAtLocation(const LocationItem* location) {
    MapLocation* found = GetMapLocationFromLocationItem(location);
    if (!found) return;
    // Locks nothing, unlike ForceRushAtLocation. The flag holds for later taps until
    // SoftRush(false).
    found->SoftRush(true);
    PulseRushOnCardOf(*found);
}

void MapManager::PulseRushOnCardOf(const MapLocation& location) {
    // A card that already shows this place needs no further tap, so it is told directly. Otherwise
    // the flag goes along with the next tap, through ZoomToLocation.
    if (zoomedLocation->CurrentLocation() == &location) zoomedLocation->PulseRush();
}

}  // namespace game
