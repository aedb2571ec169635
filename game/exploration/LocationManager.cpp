/*
 * Gathers the places and island areas of the content into one list of pointers, and keeps two
 * lists of ids in the player's prefs: areas that are locked and places that were introduced.
 * OnCreated has to fill the list of places before OnFirstFrame loads the saved lists, because the
 * first filling of the introduced ones goes through the places. Whether the player's level opens a
 * place and whether an area is locked are separate questions, answered by separate methods.
 */
#include "game/exploration/LocationManager.h"

#include "engine/content/ContentValue.h"
#include "engine/content/NeededTexts.h"
#include "engine/core/Contains.h"
#include "game/app/persist/JsonHelper.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/RuredItem.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/exploration/IslandLocationItem.h"

namespace game {

REGISTER_COMPONENT(LocationManager)

// The places as content has them.
struct MapCatalogue {
    // These own the places. The manager only hands out plain pointers to them and must not delete
    // any.
    std::vector<std::unique_ptr<LocationItem>> places;
    // A list of its own, so that its entries are made as IslandLocationItem: that type is what
    // IsIslandArea goes by.
    std::vector<std::unique_ptr<IslandLocationItem>> islandAreas;

    static constexpr auto required = {"places", "islandAreas"};
};
BOOST_DESCRIBE_STRUCT(MapCatalogue, (), (places, islandAreas))

namespace {

void CheckNames(const MapCatalogue& map, const engine::ContentFile& file) {
    const engine::Place top(file);
    const auto name = [](const auto& place) { place->NameText(); };
    NeedTexts(map.places, file.json["places"], top.Field("places"), name);
    NeedTexts(map.islandAreas, file.json["islandAreas"], top.Field("islandAreas"), name);
}
const engine::ContentValue<MapCatalogue> mapCatalogue("catalogue/locations", CheckNames);

// Saved lists are found by these names. Under other names both would be filled anew, as on a first
// start.
const std::string lockedKey = "LocationManager_LockedIslandLocations",
                  introducedKey = "LocationManager_IntroducedLocations";

// The store says where a thing can be found.
template <class Item>
void TellWhereFound(const std::vector<Findable<Item>>& finds, const std::string& place) {
    // A Findable holds its item as const, so the catalogue is asked again for the one to change. A
    // thing that is listed at several places ends up with the last of them.
    for (const Findable<Item>& find : finds) ShopCatalogue::Find(find.item->ItemId())->SetLocation(place);
}

}  // namespace

void LocationManager::OnCreated() {
    // A further manager leaves the first one in place.
    if (!*instance) *instance = this;
    for (const auto& place : mapCatalogue->places) locations.push_back(place.get());
    for (const auto& area : mapCatalogue->islandAreas) locations.push_back(area.get());
    for (const LocationItem* location : locations) {
        TellWhereFound(location->LocationFurniture(), location->Id());
        TellWhereFound(location->LocationHats(), location->Id());
    }
}

void LocationManager::OnFirstFrame() {
    LoadLockedLocations();
    LoadIntroducedLocations();
}

// --- The places

bool LocationManager::IsIslandArea(const LocationItem* location) {
    // Null gives false, so callers need not check first.
    return dynamic_cast<const IslandLocationItem*>(location) != nullptr;
}

LocationManager::Places LocationManager::LocationsWithoutMysteryIslandAreas() const {
    // A copy, since erasing must not touch the manager's own list.
    Places places = locations;
    std::erase_if(places, IsIslandArea);
    return places;
}

LocationManager::Places LocationManager::IslandLocations() const {
    Places areas = locations;
    std::erase_if(areas, [](const LocationItem* location) { return !IsIslandArea(location); });
    return areas;
}

const LocationItem* LocationManager::GetLocationWithName(std::string_view name) const {
    for (const LocationItem* location : locations)
        if (!name.empty() && location->Id() == name) return location;
    return nullptr;
}

const LocationItem* LocationManager::FindLocationForRareCat(const CustomRuredAttributes* kitty) const {
    // The loop below runs over a temporary list, but the places themselves live on, so the pointer
    // stays good. If several places list the cat, the first one wins.
    if (!kitty) return nullptr;
    for (const LocationItem* location : LocationsWithoutMysteryIslandAreas())
        for (const Findable<RuredItem>& cat : location->LocationKitties())
            if (cat.item->CatId() == kitty->catId) return location;
    return nullptr;
}

// --- Which are open

std::optional<int> LocationManager::GetUnlockedLevel(const LocationItem* location) const {
    constexpr int islandLevel = 5;
    if (!location) return std::nullopt;
    if (IsIslandArea(location)) return islandLevel;
    // A level below 0 counts as 0, which makes the place open from the start.
    return PlayerLevel::InstanceIsNull() ? 0
                                         : std::max(0, PlayerLevel::Instance()->GetLevelForLocation(location->Id()));
}

bool LocationManager::IsLocationAvailable(const LocationItem* location) const {
    // This looks at the level alone. An area can be available and locked at the same time, so for
    // the island IsLocationLocked has to be asked as well.
    const std::optional<int> level = GetUnlockedLevel(location);
    return level && PlayerLevel::Now() >= *level;
}

bool LocationManager::IsLocationLocked(const LocationItem* location) const {
    return location && engine::Contains(lockedLocations, location->Id());
}

void LocationManager::SetIslandLockState(const std::string& location, bool lockLocation) {
    if (!IsIslandArea(GetLocationWithName(location))) return;
    // Finds the first entry only. With the same area in the list twice, one unlock removes one
    // entry and the area stays locked.
    const auto locked = std::find(lockedLocations.begin(), lockedLocations.end(), location);
    if (lockLocation)
        lockedLocations.push_back(location);
    else if (locked != lockedLocations.end())
        lockedLocations.erase(locked);
    // Saved before the event, so listeners find the stored list up to date. Both happen even if an
    // area was to be unlocked that wasn't locked.
    SaveLockedLocations();
    onLocksChanged();
}

// The ids are taken as they are: unlike SetIslandLockState, this doesn't check that they belong to
// areas.
void LocationManager::LockOnly(std::vector<std::string> areas) {
    lockedLocations = std::move(areas);
    SaveLockedLocations();
    onLocksChanged();
}

void LocationManager::SaveLockedLocations() {
    CVPlayerPrefs::SetString(lockedKey, JsonHelper::ToJson(lockedLocations));
}

void LocationManager::LoadLockedLocations() {
    lockedLocations = JsonHelper::FromCVNetJson<std::string>(lockedKey);
    // Only for a player without a saved list. LockOnly writes the key even for an empty list, so
    // the question is asked once. If nobody answers it, no area is locked.
    if (!CVPlayerPrefs::HasKey(lockedKey)) LockOnly(Ask(explorationFeatures->areasNotBought, {}));
}

// --- Which were introduced

void LocationManager::SaveIntroducedLocations() {
    CVPlayerPrefs::SetString(introducedKey, JsonHelper::ToJson(introducedLocations));
}

void LocationManager::LoadIntroducedLocations() {
    introducedLocations = JsonHelper::FromCVNetJson<std::string>(introducedKey);
    if (CVPlayerPrefs::HasKey(introducedKey)) return;
    // Nobody needs to hear about places that were open all the time.
    for (const LocationItem* location : LocationsWithoutMysteryIslandAreas())
        if (IsLocationAvailable(location)) introducedLocations.push_back(location->Id());
    // Saved even if nothing was added, because the key marks this first filling as done. Otherwise
    // places that open at a later level would be added here at the next start and count as
    // introduced.
    SaveIntroducedLocations();
}

}  // namespace game
