/*
 * Plays short journeys against the real game and checks what they end with. The fixture writes the
 * steps to a file, has a new Traveller play it, and turns a failure into its message; an empty
 * text means that the journey arrived. Hooks and seeds are set before a journey begins, because
 * the game starts within it. The last test needs no game and feeds RepeatedRequests directly, on
 * the engine's clock.
 */
#include "tests/journey/Traveller.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/interface/Image.h"
#include "engine/paint/Png.h"
#include "game/app/start/GDPR.h"

namespace journey {

using testing::HasSubstr;

class TravellerTest : public testing::Test {
protected:
    // What a journey of these steps fails with; empty when it arrives.
    std::string Play(const std::string& steps) {
        // The messages begin with this name, and the tests look for it. A test that plays several
        // journeys overwrites the file.
        const std::filesystem::path file = folder.Path() / "Test.journey";
        // The stream is a temporary, so it is closed at the end of this line and the steps are on
        // the disk before they are read.
        std::ofstream(file) << steps;
        try {
            // The Traveller is a temporary as well: its game has ended before the next call starts
            // another one.
            Traveller().Play(file);
            return "";
        } catch (const std::runtime_error& error) {
            return error.what();
        }
    }

    TemporaryFolder folder;
};

// Before the first step is played, so that nobody waits for it.
TEST_F(TravellerTest, TellsHowAMisspeltStepIsWritten) {
    const std::pair<const char*, const char*> steps[] = {
        {"tapp PlayButton", "there is no step \"tapp\", but: "},
        {"tap", "tap NAME | tap NAME top | tap cell CELL of LIST"},
        {"tap cell 3", "tap NAME | tap NAME top | tap cell CELL of LIST"},
        {"wait 2", "wait TIME | wait NUMBER frames"},
        {"wait two frames", "wait TIME | wait NUMBER frames"},
        {"clock noon", "clock TIME | clock DATE"},
        {"quit now", "quit"},
        {"expect text PlayButton", "expect text NAME TEXT"},
    };
    for (const auto& [step, usage] : steps) {
        const std::string problem = Play(std::string("# A player comes\ntap Nowhere\n") + step);
        EXPECT_THAT(problem, HasSubstr(std::string("Test.journey:3: ") + step + "\n")) << step;
        EXPECT_THAT(problem, HasSubstr(usage)) << step;
    }
}

TEST_F(TravellerTest, TouchesScreensOfAnyShapeWithSeveralFingers) {
    // The first finger stays on the button while the second comes and goes. The panel may close
    // only when the first one lifts.
    EXPECT_EQ(Play("screen 1600 720\n"
                   "start fresh\n"
                   "finger 1 on Decline\n"
                   "finger 2 on GDPRPanel/Frame\n"
                   "finger 2 off\n"
                   "expect see GDPRPanel/Frame\n"
                   "finger 1 off\n"
                   "expect no GDPRPanel\n"),
              "");
}

TEST_F(TravellerTest, SeesTheSameChancesWhateverWasPlayedBefore) {
    // Holds the next random number after each run. Equal numbers fall together, so a single one is
    // left when the start sets the chances itself, whatever the seed before.
    std::set<uint64_t> next;
    for (const uint64_t before : {1, 2}) {
        engine::Random::Seed(before);
        EXPECT_EQ(Play("start fresh"), "");
        next.insert(engine::Random::Bits());
    }
    EXPECT_EQ(next.size(), 1u);
}

TEST_F(TravellerTest, DoesNotTapOnWhatIsScrolledOutOfSight) {
    // A tap by name doesn't scroll, unlike one on a cell of a list, so the button further down
    // stays out of reach. The step about the cover waits until it no longer lies over the menu.
    EXPECT_THAT(Play("free house\n"
                     "start fresh\n"
                     "tap Decline\n"
                     "tap PlayButton\n"
                     "expect no SceneTransitionCanvas/Cover\n"
                     "tap Offers/SettingsButton\n"
                     "expect panel SettingsPanel\n"
                     "wait 0.5s\n"
                     "tap Reset/Button"),
                HasSubstr("is scrolled out of sight"));
}

TEST_F(TravellerTest, FailsWhenTheGameLogsAnError) {
    game::GDPR::onGDPRChanged->Add([] { engine::Log::Error("A hook failed"); });
    EXPECT_THAT(Play("start fresh"), HasSubstr(":1: start fresh\n  the game logged an error: A hook failed"));
}

TEST_F(TravellerTest, HearsWithoutALoudspeaker) {
    testing::internal::CaptureStdout();
    EXPECT_EQ(Play("start fresh\nlisten\ntap Decline\nwait 1s\n"), "");
    // Asks for a sound that ends by itself, which the second of waiting leaves time for, with a
    // loudness below 1.
    EXPECT_THAT(testing::internal::GetCapturedStdout(),
                testing::ContainsRegex("[.][0-9]+ s  tap . ends, 0[.][0-9]+\n"));
}

TEST_F(TravellerTest, FilmsEachFrameAsItIsDrawn) {
    const std::filesystem::path first = "build/shots/test-film-000.png", last = "build/shots/test-film-001.png";
    // Pictures of an earlier run would let the test pass without a film.
    for (const auto& picture : {first, last}) std::filesystem::remove(picture);
    EXPECT_EQ(Play("screen 320 180\nstart fresh\nfilm test-film 2\n"), "");
    const std::optional<engine::Bitmap> picture = engine::ReadPng(last);
    ASSERT_TRUE(picture);
    // A film is half as wide and high as the screen: 320 by 180 becomes 160 by 90.
    EXPECT_EQ(std::pair(picture->width, picture->height), std::pair(160, 90));
    // remove() tells whether the file was there, so this also checks that the first picture was
    // written.
    for (const auto& each : {first, last}) EXPECT_TRUE(std::filesystem::remove(each));
}

// The display is only lent for a picture.
TEST_F(TravellerTest, SaysWhatIsMissingInAPicture) {
    game::GDPR::onGDPRChanged->Add([] {
        const auto lost = std::make_shared<engine::Sprite>(
            "Lost", []() -> engine::Bitmap { throw engine::ContentError("There is no model \"lost\"."); });
        for (auto* image : engine::World::Current().SceneRoot().GetAllInChildren<engine::Image>()) image->Show(lost);
    });
    EXPECT_THAT(Play("screen 320 180\nstart fresh\nshot test-lost.png\n"),
                HasSubstr(":3: shot test-lost.png\n  There is no model \"lost\"."));
}

// As somebody at a counter who doesn't listen to the answer.
TEST_F(TravellerTest, FailsWhenTheGameAsksTheSameThingAgainAndAgain) {
    const auto asks = [](int times, double secondsBetween) {
        RepeatedRequests requests;
        for (int i = 0; i < times; ++i) {
            requests.Note({.url = "http://here/leaderboard", .body = "rows of 22"});
            // Its body changes each time, so these never count as the same request. Only those for
            // the leaderboard do.
            requests.Note({.url = "http://here/userdata", .body = "change " + std::to_string(i)});
            engine::Time::Advance(secondsBetween);
        }
        return requests.TakeProblem();
    };
    // 20 requests in 6 seconds are accepted, and one more is too many. 60 are fine when 10 seconds
    // lie between them, since only a few of those fall within one minute.
    EXPECT_EQ(asks(20, 0.3), "");
    EXPECT_THAT(asks(21, 0.3), HasSubstr("the same thing 21 times within a minute"));
    EXPECT_EQ(asks(60, 10), "");
}

}  // namespace journey
