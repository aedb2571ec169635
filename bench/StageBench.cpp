// What it costs to draw a furnished room with four cats.

#include "bench/Bench.h"
#include "tests/engine/draw/stage/ShowRoom.h"

using namespace engine;

MEASURE(Stage) {
    Display display({.width = 1280, .height = 720, .hidden = true});
    for (int samples : {0, 4}) {
        ShowRoom room;
        room.Furnish();
        Renderer renderer(room.looks.HouseLight(), samples);
        auto draw = [&] {
            renderer.Draw(room.stage, ShowRoom::RoomView(), display.Screen());
            display.Swap();
            glFinish();
        };
        std::string name = samples ? "draw_smooth_room" : "draw_room";
        draw();  // the first picture translates the shaders
        bench::Report(name + "_us_per_frame", bench::Median(draw));
    }
}
