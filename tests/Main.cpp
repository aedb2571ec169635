// Starts the tests, or plays the journeys that are named after --journey, or the game of somebody who wanders that has
// the number after --wander (see Wanders.h), or draws pictures into the folder that is named after --panels (the game's
// panels), --moves (what cats do) or --furniture (each piece with a cat), or writes all sounds into the one after
// --sounds, or what is heard in journeys that are named behind it. After --diary and a number of days it plays them,
// and prints what players see. "left" before the journeys, or behind the number, lets a thumb rest on the lower left
// corner of the screen, and "right" on the other one.

#include <gtest/gtest.h>
#include <sys/resource.h>

#include <iostream>
#include <random>

#include "engine/content/ContentCheck.h"
#include "engine/core/Random.h"
#include "tests/engine/sound/SoundFiles.h"
#include "tests/game/cats/appearance/CatStrips.h"
#include "tests/game/house/FurniturePictures.h"
#include "tests/game/month/Diary.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/journey/PlayedSounds.h"
#include "tests/journey/Traveller.h"
#include "tests/journey/Wanders.h"

// The leak check can only name memory of libraries that are still loaded at the end, and the graphics driver
// unloads itself before that. Kept loaded, it counts as what it is: memory the driver still reaches.
extern "C" int dlclose(void*) {
    return 0;
}

// Up to Clang 16 the leak check takes some memory of threads for that of an old C library, reads addresses beside it,
// and dies now and then after a test that has passed. The nearest call tells who asked for memory (more do with
// ASAN_OPTIONS=malloc_context_size=30), and little of what was given back is kept to be watched: more would cost a
// third of the time. So would more room for values that functions leave behind: each thread gets its own. Free memory
// stays at hand: the next test of the same process needs it.
extern "C" const char* __asan_default_options() {
    return "intercept_tls_get_addr=0:malloc_context_size=2:quarantine_size_mb=8:thread_local_quarantine_size_kb=256:"
           "max_uar_stack_size_log=16:allocator_release_to_os_interval_ms=-1";
}

// Each test sees the same chance, whichever others this program has played before.
class SameChance : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { engine::Random::Seed(std::mt19937_64::default_seed); }
};

// Says how many seconds of all processors each test took; .ci/run-tests lists the dearest.
class Costs : public testing::EmptyTestEventListener {
    static double Spent() {
        double seconds = 0;
        for (const int whose : {RUSAGE_SELF, RUSAGE_CHILDREN}) {
            rusage usage;
            getrusage(whose, &usage);
            for (const timeval& time : {usage.ru_utime, usage.ru_stime}) seconds += time.tv_sec + time.tv_usec / 1e6;
        }
        return seconds;
    }
    void OnTestStart(const testing::TestInfo&) override { before = Spent(); }
    void OnTestEnd(const testing::TestInfo& test) override {
        std::cout << "[    COSTS ] " << Spent() - before << ' ' << test.test_suite_name() << '.' << test.name() << '\n';
    }

    double before = 0;
};

// How many failed.
static int PlayJourneys(std::vector<std::string> files) {
    const journey::Thumb thumb = journey::ThumbAt(files.front());
    if (thumb != journey::Thumb::None) files.erase(files.begin());
    int failed = 0;
    for (const std::string& file : files) {
        try {
            journey::Traveller player;
            player.thumbRests = thumb;
            player.Play(file);
            std::cout << file << ": arrived\n";
        } catch (const std::exception& error) {
            std::cout << error.what() << '\n';
            ++failed;
        }
    }
    // As a test that has passed: see .ci/run-test.
    if (!failed) std::cout << "[  PASSED  ] " << files.size() << " journeys\n";
    return failed;
}

// As PlayJourneys.
static int Wander(unsigned number, const std::string& thumb) {
    const std::string problem = journey::PlayWander(number, journey::ThumbAt(thumb));
    std::cout << (problem.empty() ? "arrived" : problem) << '\n';
    return !problem.empty();
}

// All sounds and a minute of play; or only what is heard in some journeys.
static void WriteSounds(const std::filesystem::path& folder, const std::vector<std::filesystem::path>& journeys) {
    std::filesystem::create_directories(folder);
    for (const std::filesystem::path& journey : journeys)
        journey::WritePlayedSounds(journey, folder / (journey.stem().string() + ".wav"));
    if (!journeys.empty()) return;
    engine::WriteSoundFiles(folder);
    journey::WritePlayedSounds("tests/journeys/Sounds.journey", folder / "a minute of play.wav");
}

int main(int count, char** words) {
    engine::ContentCheck::remembers = true;
    const std::string_view mode = count > 2 ? words[1] : "";
    if (mode == "--journey") return PlayJourneys({words + 2, words + count});
    if (mode == "--wander") return Wander(static_cast<unsigned>(std::stoul(words[2])), count > 3 ? words[3] : "");
    if (mode == "--panels") return game::DrawPanelPictures(words[2], {words + 3, words + count}), 0;
    if (mode == "--moves") return game::DrawCatStrips(words[2], {words + 3, words + count}), 0;
    if (mode == "--furniture") return game::DrawFurniturePictures(words[2], {words + 3, words + count}), 0;
    if (mode == "--sounds") return WriteSounds(words[2], {words + 3, words + count}), 0;
    if (mode == "--diary") return game::PrintDiary(std::stoi(words[2])), 0;
    testing::InitGoogleTest(&count, words);
    testing::UnitTest::GetInstance()->listeners().Append(new SameChance);
    testing::UnitTest::GetInstance()->listeners().Append(new Costs);
    return RUN_ALL_TESTS();
}
