/*
 * Loads four lists of ids from the preferences and passes additions on to them through one helper
 * that drops empty ids. Initialize has to run before anything else here, because the lists do not
 * exist until then.
 */
#include "game/economy/inventory/PlayerInventory.h"

#include "engine/content/ComponentTypes.h"

namespace game {

REGISTER_COMPONENT(PlayerInventory)

namespace {

constexpr auto initialKeepsakes = {"KU001", "KU002", "KU003"};
constexpr auto initialLocations = {"Waverly Park", "Mlem Oasis", "Paw Paw Temple", "High Perch"};

void Add(Inventory<std::string>& inventory, const std::string& key) {
    if (!key.empty()) inventory.AddItem(key);
}

}  // namespace

void PlayerInventory::Initialize() {
    showMapCharacterDate.Initialize("PlayerInventory_ShowMapCharacterDate", engine::DateTime::Max());
    // If this runs again, the new lists register as the current instances before the old ones are
    // destroyed, and the old destructors then leave those pointers alone.
    lists = std::make_unique<Lists>();
    const std::string prefsPrefix = "PlayerInventory_";
    // These names are the keys of the saved lists: under a changed one, what a player has
    // collected would no longer be found.
    lists->keepsakes.LoadItems(prefsPrefix + "Keepsakes");
    lists->toys.LoadItems(prefsPrefix + "Toys");
    lists->locations.LoadItems(prefsPrefix + "Locations");
    lists->scraps.LoadItems(prefsPrefix + "Scraps");
}

void PlayerInventory::OnFirstFrame() {
    // There is no test for a new player: the same ids are added at each start, which relies on a
    // list keeping an id once.
    for (const char* keepsake : initialKeepsakes) AddKeepsake(keepsake);
    for (const char* location : initialLocations) AddLocation(location);
}

void PlayerInventory::AddKeepsake(const std::string& key) {
    Add(lists->keepsakes, key);
}

void PlayerInventory::AddToy(const std::string& key) {
    Add(lists->toys, key);
}

void PlayerInventory::AddLocation(const std::string& key) {
    Add(lists->locations, key);
}

void PlayerInventory::AddScrapbook(const std::string& key) {
    Add(lists->scraps, key);
}

}  // namespace game
