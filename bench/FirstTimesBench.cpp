// The longest that a player waits for the next picture when he sees a part of the game for the first time: as on a new
// device, which keeps no pictures yet, and with smooth edges.

#include "bench/Bench.h"
#include "engine/staging/Theatre.h"
#include "game/Game.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/exploration/map/MapManager.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/ui/panels/PanelManager.h"

using namespace engine;

MEASURE(FirstTimes) {
    game::Game played({.display = Display::Options{.width = 1280, .height = 720, .hidden = true}});
    Engine& engine = played.engine;
    engine.theatre->renderer = Renderer(engine.theatre->looks.HouseLight(), 4);
    const auto longestAfter = [&](const std::string& name, int frames, const std::function<void()>& begin) {
        begin();
        bench::Times longest;
        while (frames-- > 0) {
            const bench::Times taken = bench::Measure([&] {
                engine.Frame(1 / 30.0);
                glFinish();
            });
            if (taken.clock > longest.clock) longest = taken;
        }
        bench::Report(name + "_longest_frame_us", longest);
    };
    longestAfter("first_house", 200, [&] { engine.scenes.Load("Home"); });
    game::MasterCamera& camera = *game::MasterCamera::Instance();
    game::RuredController& cat = *engine.world.SceneRoot().GetInChildren<game::RuredController>();
    game::RoomManager* room = game::HouseController::Instance()->DefaultRoom();
    longestAfter("first_room", 60, [&] { camera.EnterRoomCam(room); });
    longestAfter("first_cat", 60, [&] { camera.EnterRuredCam(&cat); });
    longestAfter("first_cat_menu", 60, [&] { cat.Popups().ShowCatMenu(); });
    game::PanelManager& panels = *game::PanelManager::Instance();
    longestAfter("first_store", 90, [&] { panels.ShowPanel("StorePanel"); });
    panels.HidePanel("StorePanel");
    longestAfter("first_map", 90, [] { game::MapManager::ShowMap(nullptr); });
}
