/*
 * Prepares the house of somebody who has played for long, as a starting point for measurements. It
 * loads the scene, silences the quests and removes the ribbons, then takes the display away while
 * the rooms are furnished and filled with cats and time passes. The display comes back for the
 * last frames, which must be drawn. The random seed is set before all this, so that the same house
 * comes out each time.
 */
#include "bench/GrownHouse.h"

#include "engine/Engine.h"
#include "engine/core/Random.h"
#include "engine/staging/Theatre.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/reveal/RevealPopup.h"
#include "game/quests/RuredQuestManager.h"

namespace bench {

using namespace engine;

namespace {

constexpr double seconds = 1 / 30.0;

// In place of each piece another one as large as it, which no room has yet, as far as there are any.
std::vector<game::FurnitureAttributes> Vary(std::vector<game::FurnitureAttributes> layout, size_t room) {
    const std::vector<game::ShopFurnitureItem*>& all = game::ShopCatalogue::Furniture();
    for (game::FurnitureAttributes& piece : layout) {
        const auto same = std::ranges::find(all, piece.itemId, &game::ShopFurnitureItem::ItemId);
        // A piece that isn't in the catalogue has no known size to match, so it stays as it is.
        if (same == all.end()) continue;
        std::vector<game::ShopFurnitureItem*> alike;
        // The piece itself is always among them, so the list is never empty and the remainder
        // below never divides by zero.
        std::ranges::copy_if(all, std::back_inserter(alike),
                             [&](const game::ShopFurnitureItem* item) { return item->Size() == (*same)->Size(); });
        // Numbers the places through all rooms, so that neighbours in the count get different
        // pieces. In a layout of 20, the piece at index 3 of room 2 has number 43, and of 12 alike
        // it takes the one at 43 % 12 = 7.
        piece.itemId =
            alike[(room * layout.size() + static_cast<size_t>(&piece - layout.data())) % alike.size()]->ItemId();
    }
    return layout;
}

}  // namespace

void EnterGrownHouse(Engine& engine) {
    Random::Seed(1);
    engine.theatre->renderer = Renderer(engine.theatre->looks.HouseLight(), 4);
    engine.scenes.Load("Home");
    for (int frame = 0; frame < 5; ++frame) engine.Frame(seconds);
    // Nobody asks for anything, and the ribbons of all rooms were cut long ago.
    *game::RuredQuestManager::silenced = true;
    for (const game::RevealPopup* ribbon : engine.world.SceneRoot().GetAllInChildren<game::RevealPopup>(true))
        ribbon->Object().Destroy();

    std::unique_ptr<Display> display = std::move(engine.display);  // nobody looks yet
    game::HouseController& house = *game::HouseController::Instance();
    const std::vector<game::FurnitureAttributes> layout =
        house.DefaultRoom()->RoomFurniture()->GetFurnitureAttributes();
    size_t number = 0;
    for (game::RoomManager* room : house.AllRooms()) {
        house.SetRenovatedRoom(room->RoomNumber());
        // Counts only the rooms that are furnished here, from 1 on. Number 0 would belong to the
        // default room, which keeps its own pieces.
        if (room != house.DefaultRoom()) room->RoomFurniture()->LoadItemsForFriendsRoom(Vary(layout, ++number));
    }
    // The limit is asked again for each cat, so it must not grow with those that have moved in, or
    // the loop wouldn't end.
    for (game::RoomManager* room : house.AllRooms())
        for (int cat = 0; cat < room->RoomKitties()->TotalNumberOfCats(); ++cat)
            game::HouseCats::LoadRured(game::PlayerKitties::Instance()->CreateRured(), room);
    // Ten seconds of the game's time, in which the cats spread out without the cost of drawing.
    for (int frame = 0; frame < 300; ++frame) engine.Frame(seconds);
    // Must come before the last frames, since shade only gathers while the house is drawn. The
    // caller also needs the display, which would otherwise be gone on return.
    engine.display = std::move(display);
    // Until soft shade lies everywhere.
    for (int frame = 0; frame < 100; ++frame) engine.Frame(seconds);
}

}  // namespace bench
