// What one frame costs while the map covers the house: the house behind it isn't drawn.

#include "bench/Bench.h"
#include "game/Game.h"
#include "game/exploration/map/MapManager.h"

MEASURE(Map) {
    game::Game played({.display = engine::Display::Options{.width = 1280, .height = 720, .hidden = true}});
    const auto frame = [&] { played.engine.Frame(1 / 30.0); };
    played.engine.scenes.Load("Home");
    for (int i = 0; i < 30; ++i) frame();
    bench::Report("frame_of_new_house_us", bench::Median(frame));
    game::MapManager::ShowMap(nullptr);
    for (int i = 0; i < 30; ++i) frame();
    bench::Report("frame_of_map_us", bench::Median(frame));
}
