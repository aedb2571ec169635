// Every sound that designers wrote, as it will be heard.

#include "engine/sound/SoundLibrary.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <set>

#include "tests/engine/sound/SoundFiles.h"

namespace engine {
namespace {

TEST(SoundLibrary, EveryClipSoundsCleanly) {
    SoundLibrary library(SOURCE_FOLDER "/content/sounds");
    for (auto& [name, clip] : library.Clips()) {
        SCOPED_TRACE(name);
        const std::vector<int16_t>& samples = clip.Samples();
        // The number of samples has to agree with the length that the clip tells, to a
        // millisecond.
        EXPECT_NEAR(static_cast<float>(samples.size()) / samplesPerSecond, clip.Length(), 0.001f);

        // Starting with the last sample makes the first comparison the step across the seam of a
        // loop.
        int peak = 0, sharpestEdge = 0, last = samples.back();  // a loop goes on from its end to its begin
        for (int sample : samples) {
            peak = std::max(peak, std::abs(sample));
            sharpestEdge = std::max(sharpestEdge, std::abs(sample - last));
            last = sample;
        }
        EXPECT_GT(peak, 2000) << "hardly to be heard";
        EXPECT_LT(peak, 30000) << "nearly distorted";
        // A jump between neighbours has to stay below the peak. With a peak of 10000, going from
        // -6000 to 5000 in one step is 11000 and fails.
        EXPECT_LT(sharpestEdge, peak) << "it clicks";
        clip.Unload();
    }
}

TEST(SoundLibrary, EveryGroupOfABankHasClips) {
    SoundLibrary library(SOURCE_FOLDER "/content/sounds");
    // Asserted, because without these banks the rest would say little, and FindBank is followed
    // without a check below.
    for (const char* name : {"Sounds", "FurnitureSounds", "Music"}) ASSERT_TRUE(library.FindBank(name)) << name;
    for (auto& [name, bank] : library.Banks())
        for (const SoundBank::Group& group : bank.groups)
            EXPECT_TRUE(bank.PickClip(group.name)) << name << "/" << group.name;

    // Unknown names give an empty result, not an exception.
    EXPECT_FALSE(library.FindBank("Noises"));
    EXPECT_FALSE(library.FindBank("Sounds")->PickClip("Bark"));
}

// Measures each clip by itself, then compares the loudest and the quietest of its group. Music is
// not held to this.
TEST(SoundLibrary, OfAGroupAllAreAsLoudAndNoneIsLostOnAPhone) {
    // In decibels. A clip that loses more has most of its strength in tones too low for a small
    // speaker.
    constexpr float mostLost = 12;
    SoundLibrary library(SOURCE_FOLDER "/content/sounds");
    for (const char* name : {"Sounds", "FurnitureSounds"})
        for (const SoundBank::Group& group : library.FindBank(name)->groups) {
            SCOPED_TRACE(group.name);
            std::set<float> loudness;
            for (const SoundBank::Entry& entry : group.clips) {
                const Hearing heard = Hearing::Of(entry.clip->Samples());
                loudness.insert(heard.loudness);
                EXPECT_LE(heard.lostOnPhone, mostLost) << entry.clip->Name();
            }
            EXPECT_LE(*loudness.rbegin() - *loudness.begin(), evenly);
        }
}

TEST(SoundLibrary, OfThreeAndMoreNoneIsHeardTwiceInARow) {
    SoundLibrary library(SOURCE_FOLDER "/content/sounds");
    SoundBank& bank = *library.FindBank("Sounds");
    std::set<const SoundClip*> heard;
    std::set<float> pitches;
    // Goes on until eight different clips have come, so it also shows that the group has that many
    // and that all eight can be picked.
    for (const SoundClip* last = nullptr; heard.size() < 8;) {
        const SoundBank::Choice meow = *bank.PickClip("Meow");
        // Stops the test at the first repeat. The first round compares with null, which no picked
        // clip equals.
        ASSERT_NE(meow.clip, last);
        last = meow.clip;
        heard.insert(last);
        EXPECT_NEAR(meow.pitch, 1, 0.03f);
        pitches.insert(meow.pitch);
    }
    // Pitch is drawn anew with each pick, within 3 percent of 1, so the picks must not share a few
    // values.
    EXPECT_GT(pitches.size(), 4);
    int repeated = 0;
    // Each round picks twice and counts equal pairs. If both clips were equally likely, thirty
    // rounds without a pair would come about once in a billion runs.
    for (int i = 0; i < 30; ++i) repeated += bank.PickClip("ChestRattle")->clip == bank.PickClip("ChestRattle")->clip;
    EXPECT_GT(repeated, 0) << "of two, any may come";
    EXPECT_EQ(bank.PickClip("LevelUp")->clip, bank.PickClip("LevelUp")->clip) << "there is but one";
    EXPECT_EQ(bank.PickClip("LevelUp")->pitch, 1) << "a tune fits the music";
}

TEST(SoundLibrary, SaysWhatIsWrong) {
    // The process id keeps test runs at the same time out of each other's folder.
    std::string folder = testing::TempDir() + "sounds" + std::to_string(getpid());
    // The stream lives only for this statement, so the file is closed and complete before a
    // library reads it.
    auto write = [&](const std::string& file, const std::string& text) { std::ofstream(folder + file) << text; };
    std::filesystem::create_directories(folder + "/clips");
    std::filesystem::create_directories(folder + "/banks");
    write("/instruments.json", R"({ "drum": { "partials": [1] } })");

    // A clip without mistakes, so that in the last case only the bank can be wrong.
    const std::string boom = R"({ "boom": { "layers": [{ "instrument": "drum", "notes": "C2" }] } })";
    struct Case {
        std::string clips, bank, problem;
    };
    // The first three cases break the clip and leave the bank empty. Each message names the file,
    // the line and, where one value is to blame, the way to it within the JSON.
    for (const Case& wrong : {Case{R"({ "boom": { "layers": [{ "instrument": "horn", "notes": "C2" }] } })", "{}",
                                   "/clips/a.json:1: boom: there is no instrument \"horn\""},
                              Case{R"({ "boom": { "layers": [{ "instrument": "drum", "notes": "X2" }] } })", "{}",
                                   "/clips/a.json:1: boom.layers[0].notes: \"X2\" is no note"},
                              Case{R"({ "boom": { "layers": [{ "instrument": "drum", "notes": "-" }] } })", "{}",
                                   "/clips/a.json:1: boom: has no notes"},
                              Case{boom, R"({ "groups": [{ "name": "Drums", "clips": [{ "clip": "bang" }] }] })",
                                   "/banks/b.json:1: groups[0].clips[0].clip: there is no sound \"bang\""}}) {
        // Both files are overwritten each time, so nothing of the case before is left.
        write("/clips/a.json", wrong.clips);
        write("/banks/b.json", wrong.bank);
        try {
            SoundLibrary library(folder);
            ADD_FAILURE() << wrong.problem;
        } catch (const ContentError& error) {
            EXPECT_EQ(error.what(), folder + wrong.problem);
        }
        // A library that failed while it was built must not stay behind as the current one.
        EXPECT_THROW(SoundLibrary::Current(), std::logic_error);
    }
    std::filesystem::remove_all(folder);
}

}  // namespace
}  // namespace engine
