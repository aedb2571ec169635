// What one frame costs while many cats live in the house, all of them awake and shown, without drawing them.

#include "bench/Bench.h"
#include "engine/core/Random.h"
#include "game/Game.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"

using namespace engine;

namespace {

// Each frame moves the game on by the same time, however long it really takes, so the cats' lives
// don't depend on the machine's speed.
constexpr double seconds = 1 / 30.0;

// Spread over all rooms, however few places these have.
void MoveIn(int count) {
    game::PlayerKitties& player = *game::PlayerKitties::Instance();
    const std::vector<game::RoomManager*> rooms = game::HouseController::Instance()->AllRooms();
    // Goes round the rooms by turns: with 4 rooms, 10 cats make 3, 3, 2 and 2.
    for (int i = 0; i < count; ++i)
        game::HouseCats::LoadRured(player.CreateRured(), rooms[static_cast<size_t>(i) % rooms.size()]);
}

// Called before each measured frame, because cats may fall asleep or be hidden in the one before,
// and would then cost less.
void WakeAll() {
    for (const game::RoomManager* room : game::HouseController::Instance()->AllRooms())
        for (game::RuredController* cat : room->RoomKitties()->KittiesInRoom()) {
            cat->Visibility().ShowCat();
            // Only sleepers choose anew; the others go on with what they are doing.
            if (cat->Sleeping()) cat->ChooseAction();
        }
}

}  // namespace

MEASURE(Cats) {
    // Comes before the game is made, so that its random choices are the same in each run and the
    // figures can be compared.
    Random::Seed(1);
    game::Game played({.display = Display::Options{.width = 1280, .height = 720, .hidden = true}});
    Engine& engine = played.engine;
    engine.scenes.Load("Home");
    engine.Frame(seconds);
    std::unique_ptr<Display> display = std::move(engine.display);  // from here on, nothing is drawn
    game::HouseController& house = *game::HouseController::Instance();
    const auto layout = house.DefaultRoom()->RoomFurniture()->GetFurnitureAttributes();
    // All rooms get the default room's furniture, so the cats find the same things wherever they
    // live.
    for (game::RoomManager* room : house.AllRooms()) {
        house.SetRenovatedRoom(room->RoomNumber());
        if (room != house.DefaultRoom()) room->RoomFurniture()->LoadItemsForFriendsRoom(layout);
    }
    for (int frame = 0; frame < 200; ++frame) engine.Frame(seconds);

    int living = 0;
    for (const int count : {0, 10, 100, 300}) {
        // Only the difference moves in, as the cats of the last round stay: 0, 10, 90 and then 200
        // new ones.
        MoveIn(count - living);
        living = count;
        // The newcomers settle in before anything is counted.
        for (int frame = 0; frame < 100; ++frame) engine.Frame(seconds);
        constexpr int frames = 300;
        bench::Times all;
        for (int frame = 0; frame < frames; ++frame) {
            // Stands outside Measure, so that waking isn't part of the frame's cost.
            WakeAll();
            all += bench::Measure([&] { engine.Frame(seconds); });
        }
        bench::Report("frame_with_" + std::to_string(count) + "_cats_us", all / frames);
    }
    // Given back before the end: the local display would otherwise be destroyed before the game,
    // which was made earlier.
    engine.display = std::move(display);
}
