// What one frame of the house costs, with every room renovated and furnished, and which of its phases costs what.

#include <algorithm>

#include "bench/Bench.h"
#include "bench/GrownHouse.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tweens.h"
#include "engine/core/Time.h"
#include "engine/input/gestures/Gestures.h"
#include "engine/physics/Contacts.h"
#include "engine/staging/Theatre.h"
#include "game/Game.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"

using namespace engine;

namespace {

// Measures a house in two states: one furnished here by copying the default room's layout into the
// other rooms, and one made by EnterGrownHouse. The first measurement runs the steps of a frame
// one by one and times each, so that their costs can be told apart, and then times whole frames
// with drawing. The second times whole frames only: at rest, with the camera moving, and inside a
// room. Frames are given this fixed length of game time, however long they take to compute.
constexpr double seconds = 1 / 30.0;

void EnterFurnishedHouse(Engine& engine) {
    const auto play = [&](int frames) {
        while (frames-- > 0) engine.Frame(seconds);
    };
    engine.scenes.Load("Home");
    play(5);
    game::HouseController& house = *game::HouseController::Instance();
    const std::vector<game::FurnitureAttributes> layout =
        house.DefaultRoom()->RoomFurniture()->GetFurnitureAttributes();
    for (game::RoomManager* room : house.AllRooms()) {
        house.SetRenovatedRoom(room->RoomNumber());
        // The default room is left out because the layout comes from it: its furniture is already
        // there.
        if (room != house.DefaultRoom()) room->RoomFurniture()->LoadItemsForFriendsRoom(layout);
    }
    // Until the dust has settled.
    std::unique_ptr<Display> display = std::move(engine.display);
    // With the display taken out these frames needn't draw. At 30 a second they are almost seven
    // seconds of game time.
    play(200);
    // The display has to be back before the caller measures drawn frames.
    engine.display = std::move(display);
}

}  // namespace

MEASURE(House) {
    game::Game played({.display = Display::Options{.width = 1280, .height = 720, .hidden = true}});
    Engine& engine = played.engine;
    EnterFurnishedHouse(engine);

    // As in Engine::Frame.
    struct Phase {
        const char* name;
        std::function<void()> run;
        // The sum over all frames. It is divided by their number only when it is reported.
        bench::Times taken{};
    };
    // The phases run in this order within each frame, so each finds the state that those before it
    // have left.
    Phase phases[] = {
        {"touches",
         [&] {
             engine.input.NextFrame();
             engine.interface.SendTouches(engine.input, engine.screen);
             Gestures::Advance(engine.input, engine.interface, engine.screen);
         }},
        {"frame_hooks",
         [&] {
             engine.world.RunFirstFrames();
             engine.world.RunFrames();
         }},
        {"tasks", [&] { engine.world.RunningTasks().RunDue(); }},
        {"animations",
         [&] {
             Tweens::Advance();
             Animator::UpdateAll();
         }},
        {"sounds", [&] { engine.sound.Advance(seconds); }},
        {"after_frame_hooks", [&] { engine.world.RunAfterFrames(); }},
        {"contacts", [] { Contacts::Advance(); }},
        {"layout", [&] { engine.interface.Arrange(engine.screen); }},
        {"end_of_frame",
         [&] {
             engine.world.RunningTasks().RunFrameEnd();
             engine.world.RemoveDestroyed();
             engine.preferences->Commit();
         }},
    };
    constexpr int frames = 300;
    for (int frame = 0; frame < frames; ++frame) {
        // The clock of the game moves on outside the phases, so this step is in none of the
        // numbers, nor in their sum.
        Time::Advance(seconds);
        for (Phase& phase : phases) phase.taken += bench::Measure(phase.run);
    }
    bench::Times all;
    for (const Phase& phase : phases) {
        bench::Report(std::string("house_") + phase.name + "_us_per_frame", phase.taken / frames);
        all += phase.taken;
    }
    bench::Report("house_without_drawing_us_per_frame", all / frames);
    // Continues from the 300 frames above. glFinish waits until the drawing is done, so that its
    // time counts too and doesn't slip into the next run.
    bench::Report("house_drawn_us_per_frame", bench::Median([&] {
                      engine.Frame(seconds);
                      glFinish();
                  }));
}

// The same for somebody who plays for long: as the player sees it, with smooth edges.
MEASURE(GrownHouse) {
    game::Game played({.display = Display::Options{.width = 1280, .height = 720, .hidden = true}});
    Engine& engine = played.engine;
    bench::EnterGrownHouse(engine);
    // Runs prepare before each frame but outside the timing, so only the frame itself is counted.
    const auto measure = [&](const std::string& name, const std::function<void()>& prepare = {}) {
        constexpr int frames = 300;  // fewer would tell what a few cats happened to do
        bench::Times all;
        std::vector<bench::Times> each;
        for (int frame = 0; frame < frames; ++frame) {
            if (prepare) prepare();
            // emplace_back returns the element it has just added, so one measurement goes both
            // into the list and into the sum.
            all += each.emplace_back(bench::Measure([&] {
                engine.Frame(seconds);
                glFinish();
            }));
        }
        bench::Report(name + "_us_per_frame", all / frames);
        // The player feels the slow ones: one frame in ten takes longer than this.
        std::ranges::sort(each, {}, &bench::Times::processor);
        // The index is 270, so 29 of the 300 sorted frames come after it. They are sorted by
        // processor time: the clock time printed beside it is that same frame's, not a rank of its
        // own.
        bench::Report(name + "_us_in_a_slow_frame", each[frames * 9 / 10]);
    };
    game::MasterCamera& camera = *game::MasterCamera::Instance();
    measure("grown_house_drawn");
    measure("grown_house_drawn_while_the_camera_moves", [&] { camera.MovePanCam({2, 0}); });
    camera.EnterRoomCam(game::HouseController::Instance()->DefaultRoom(), game::instantly);
    // Two seconds of game time pass in the room before its frames are counted.
    for (int frame = 0; frame < 60; ++frame) engine.Frame(seconds);
    measure("grown_room_drawn");
}
