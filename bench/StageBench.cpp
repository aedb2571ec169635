// What it costs to draw a furnished room with four cats.

#include "bench/Bench.h"
#include "tests/engine/draw/stage/ShowRoom.h"

using namespace engine;

MEASURE(Stage) {
    Display display({.width = 1, .height = 1, .hidden = true});
    const TextureTarget target(1280, 720);
    for (int samples : {0, 4}) {
        ShowRoom room;
        room.Furnish();
        Renderer renderer(room.looks.HouseLight(), samples);
        auto draw = [&] {
            renderer.Draw(room.stage, ShowRoom::RoomView(), target);
            glFinish();
        };
        std::string name = samples ? "draw_smooth_room" : "draw_room";
        draw();  // the first picture translates the shaders
        bench::Report(name + "_us_per_frame", bench::Median(draw));
    }
}
