// The way from the icon into the house, without the time that the game waits on purpose.

#include <filesystem>

#include "bench/Bench.h"
#include "engine/content/Templates.h"
#include "game/Game.h"
#include "game/netclient/userdata/CVUserData.h"
#include "game/ui/widgets/RuredButton.h"

using namespace engine;

namespace {

void GoHome(bool draws) {
    Engine::Options options;
    if (draws) options.display = Display::Options{.hidden = true};
    game::Game game(options);
    // A second a frame, so that no wait takes long.
    game.engine.Frame(1);
    game::CVUserData::SetBool("PlayerManager_GDPR", true);
    while (game.engine.scenes.Current() != "Home") {
        const std::vector<SceneObject*> play = game.engine.world.SceneRoot().FindByEnd("PlayButton", false);
        if (!play.empty()) play.front()->Get<game::RuredButton>()->OnClick();
        game.engine.Frame(1);
    }
    game.engine.Frame(1);
}

// The first picture of the title. The frame before it only enters the scene.
bench::Times FirstPicture() {
    game::Game game({.display = Display::Options{.width = 1280, .height = 720, .hidden = true}});
    game.engine.Frame(1 / 30.0);
    return bench::Measure([&] {
        game.engine.Frame(1 / 30.0);
        glFinish();
    });
}

// The longest that the player waits for the next picture on the way from the play button into the house.
bench::Times LongestFrameOnTheWay() {
    constexpr int framesAtHome = 90;
    bench::Times longest;
    game::Game game({.display = Display::Options{.width = 1280, .height = 720, .hidden = true}});
    game.engine.Frame(1);
    game::CVUserData::SetBool("PlayerManager_GDPR", true);
    bool enters = false;
    for (int frame = 0; frame < framesAtHome; frame += game.engine.scenes.Current() == "Home") {
        if (const auto play = game.engine.world.SceneRoot().FindByEnd("PlayButton", false); !enters && !play.empty()) {
            play.front()->Get<game::RuredButton>()->OnClick();
            enters = true;
        }
        const bench::Times taken = bench::Measure([&] {
            game.engine.Frame(1 / 30.0);
            glFinish();
        });
        if (enters && taken.clock > longest.clock) longest = taken;
    }
    return longest;
}

void ReadContent() {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(Templates::ContentFolder()))
        if (entry.path().extension() == ".json") ReadContentFile(entry.path());
}

}  // namespace

MEASURE(Start) {
    bench::Report("start_to_home_us", bench::Measure([] { GoHome(true); }));
    bench::Report("start_to_home_undrawn_us", bench::Measure([] { GoHome(false); }));
    bench::Report("start_first_picture_us", FirstPicture());
    bench::Report("start_longest_frame_us", LongestFrameOnTheWay());
    // As much of it as reading every file of the content once.
    bench::Report("start_reading_content_us", bench::Measure(ReadContent));
}
