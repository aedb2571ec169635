// What one frame costs while the map covers the house: the house behind it isn't drawn.

#include "bench/Bench.h"
#include "game/Game.h"
#include "game/exploration/map/MapManager.h"

MEASURE(Map) {
    game::Game played({.display = engine::Display::Options{.width = 1280, .height = 720, .hidden = true}});
    const auto frame = [&] {
        played.engine.Frame(1 / 30.0);
        glFinish();
    };
    const auto play = [&](int frames) {
        while (frames-- > 0) frame();
    };
    played.engine.scenes.Load("Home");
    play(30);
    bench::Report("frame_of_new_house_us", bench::Median(frame));
    game::MapManager::ShowMap(nullptr);
    play(120);  // until all of its pictures are there
    bench::Report("frame_of_map_us", bench::Median(frame));
}
