// Pictures of the map and of its cards: ./test --panels FOLDER Map

#include "engine/core/Time.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/inventory/PlayerInventory.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/events/chests/RuredChestsManager.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/house/DataController.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;

namespace {

const LocationItem* PlaceNamed(const char* name) {
    return LocationManager::Instance()->GetLocationWithName(name);
}

// Callers that need other balances must set them after this call, since it writes 2480 coins and
// 36 gems over whatever was there; openMap does so. The data controller is made before the
// managers, and the managers before the first use of the player's level. The closing frame runs
// the new objects once before a panel is opened.
void PlayUntilLevel(int level) {
    DataController::Create();
    for (const char* manager : {"RuredManager", "HatManager", "ItemManager", "PlayerKitties", "PlayerInventory",
                                "CharacterManager", "LocationManager", "ExplorationManager"})
        Templates::Make("managers/" + std::string(manager));
    PlayerLevel::Instance()->Level() = level;
    PlayerLevel::Instance()->XP() = 40;
    PlayerCurrency::Instance()->Coins() = 2480;
    PlayerCurrency::Instance()->Gems() = 36;
    Engine::Current().Frame(0.1);
}

// Adds one new cat for each entry of minutes, so three entries put three cats on the way to the
// same place. The start is moved back afterwards, because AddExploringCat begins the trip now: a
// trip of 40 then began 40 minutes ago and looks as if it were well under way.
void SendCats(const char* place, const std::vector<float>& minutes) {
    static constexpr const char* cats[] = {"R0007", "R0010", "R0012", "R0006"};
    // The counter outlives the call, so the cycle of four ids goes on from picture to picture: if
    // a first call for one cat takes R0007, the next one for two takes R0010 and R0012. After
    // R0006 it begins again with R0007.
    static size_t next = 0;
    for (const float trip : minutes) {
        const char* id = cats[next++ % std::size(cats)];
        const CatRecord cat = PlayerKitties::Instance()->AddToCatCollection(
            CustomRuredAttributes::FromTemplate(*RuredManager::Instance()->GetRuredItem(id)->Attributes()));
        ExplorationManager::Instance()->AddExploringCat(cat, *PlaceNamed(place), trip);
        cat->explorationStart = Time::UtcNow() - TimeSpan::FromMinutes(trip);
    }
}

MapPanel& PanelOfMap() {
    return PanelOf<MapPanel>();
}

const PanelPicture newPlayersMap(
    "MapPanel, new player",
    [] {
        PlayUntilLevel(5);
        SendCats("Downtown", {4.6f});
        MapManager::ShowMap(nullptr);
    },
    2);
const PanelPicture openMap(
    "MapPanel, level 48",
    [] {
        PlayUntilLevel(48);
        PlayerCurrency::Instance()->Coins() = 99'999'999;  // there must be room for them
        PlayerCurrency::Instance()->Gems() = 1'250'000;
        for (const LocationItem* place : LocationManager::Instance()->Locations())
            LocationManager::Instance()->IntroducedLocations().push_back(place->Id());
        SendCats("Tuna Harbour", {95, 200});
        MapManager::ShowMap(nullptr);
    },
    3);
const PanelPicture isle(
    "MapPanel, island",
    [] {
        PlayUntilLevel(40);
        // Both managers must exist before the chest is marked as found, and that happens before
        // the island is shown.
        for (const char* manager : {"managers/RuredCardManager", "managers/RuredChestsManager"})
            Templates::Make(manager);
        RuredChestsManager::Instance()->UpdateChest({RuredChestType::Medium, ChestFoundStates::Found});
        PanelOfMap().ShowMysteryIsland();
    },
    2);
const PanelPicture cardWithCats(
    "MapPanel, card with three cats",
    [] {
        PlayUntilLevel(12);
        // Of the trips 0.9, 40 and 119 sent below, the last alone lies above 100, so the card
        // shows one cat with a sender and two for whom the hook answers nullptr. The hook is set
        // before the cats leave and the card opens.
        mapFeatures->whoSent = [](const CustomRuredAttributes& cat) {
            constexpr double farAway = 100;
            return cat.ExplorationDuration() > farAway ? CharacterManager::Instance()->Characters().front() : nullptr;
        };
        SendCats("Paw Paw Temple", {0.9f, 40, 119});
        MapManager::ShowMap(PlaceNamed("Paw Paw Temple"));
    },
    2);
const PanelPicture cardOfPark(
    "MapPanel, card",
    [] {
        PlayUntilLevel(12);
        MapManager::ShowMap(PlaceNamed("Waverly Park"));
    },
    2);
// The level is the same as for the card of the park, so what differs in this picture comes from
// the place.
const PanelPicture closedPlace(
    "MapPanel, closed place",
    [] {
        PlayUntilLevel(12);
        MapManager::ShowMap(PlaceNamed("Castle Purr"));
    },
    2);

}  // namespace

}  // namespace game
