// All that waits, and all that clocks do.

#include <gtest/gtest.h>
#include <boost/algorithm/string/replace.hpp>

#include <fstream>

#include "engine/data/TimeZone.h"
#include "tests/journey/Traveller.h"

namespace journey {

// One journey: the name becomes that of the test and of its file, the steps are lines of the
// script, in which COME HOME and WEEK GOES ON stand for longer passages.
struct ClockDeed {
    const char *name, *steps;
};

class Clocks : public testing::TestWithParam<ClockDeed> {
protected:
    // The time zone outlives a test, and some deeds change it. The destructor sets it back also
    // when the journey has failed.
    ~Clocks() override { engine::TimeZone::Set({}); }
};

// A player who knows everything comes home, and has just collected all there is.
constexpr const char* before = R"(
free house
server on
start fresh
tap Decline
expect see PlayButton
set value PlayerManager_Level 14
set value PlayerCurrency_Coins 1000
set value DailyRewardCurrentDay 1
set value ShopCurrencyPanel_HasShownXPDoublerOffer 1
set value HouseController_LastPassiveRewardsCollectedDate "06/01/2026 12:00:00"
set value DailyRewardLastCheckDate "06/01/2026 12:00:00"
quit
start keep
tap PlayButton
expect scene Home
expect no SceneTransitionCanvas/Cover
expect panel RuredAdventuresInfoPanel
wait 0.5s
tap Content/Okay
wait 3s
debug RuredAdventuresManager_Find5
wait 1s
)";

// Begins with "start keep", unlike the "start fresh" of the opening steps, so it goes on with the
// saved game. It also ends each journey.
constexpr const char* comeHome = R"(
start keep
tap PlayButton
expect scene Home
expect no SceneTransitionCanvas/Cover
wait 3s
)";

// What cats find for the challenge still counts.
constexpr const char* weekGoesOn = R"(
expect pref RuredAdventures_CurrentEvent_ChallengeItemCount 5
debug RuredAdventuresManager_Find3
wait 1s
expect pref RuredAdventures_CurrentEvent_ChallengeItemCount 8
)";

TEST_P(Clocks, KeepNobodyWaitingAndBringNothingTwice) {
    const TemporaryFolder folder;
    // The stream that writes this file is a temporary and closes at the end of its statement, so
    // the script is complete before Play() reads it.
    const std::filesystem::path file = folder.Path() / (std::string(GetParam().name) + ".journey");
    std::string steps = GetParam().steps;
    boost::replace_all(steps, "COME HOME", comeHome);
    // The opening steps find 5 items and this passage 3 more, hence the 8 it expects.
    boost::replace_all(steps, "WEEK GOES ON", weekGoesOn);
    // Whatever the clock has done, all is there after the longest wait.
    std::ofstream(file) << before << steps << "\nquit\nclock 4d\n"
                        << comeHome << "expect waits over\nexpect pref PlayerCurrency_Coins >999\nquit\n";
    // A step that fails throws, and its message becomes that of the test.
    try {
        Traveller(false).Play(file);
    } catch (const std::exception& error) {
        FAIL() << error.what();
    }
}

// Jumps of ten days must end the waits; ten minutes back, another zone or the end of summer time
// must keep them. SummerTimeEnds begins at 00:50 and goes 20m on, so that 01:00 is passed during
// the waits. The names serve as test names, for which GoogleTest wants letters and digits without
// spaces.
INSTANTIATE_TEST_SUITE_P(
    All, Clocks,
    testing::Values(
        ClockDeed{"AheadWhileOpen", "begin waits\ncheat 10d\nwait 20s\nexpect waits over\nWEEK GOES ON\ncheat -10d"},
        ClockDeed{"AheadInAPause",
                  "begin waits\npause\ncheat 10d\nresume\nwait 20s\nexpect waits over\nWEEK GOES ON\ncheat -10d"},
        ClockDeed{"AheadWhileClosed", "begin waits\nquit\ncheat 10d\nCOME HOME\nexpect waits over\nWEEK GOES ON"},
        ClockDeed{"AheadOffline",
                  "begin waits\nquit\ncheat 10d\nnetwork off\nCOME HOME\nexpect waits over\n"
                  "network on\nwait 70s\nWEEK GOES ON\ncheat -10d"},
        ClockDeed{"AYearAhead", "cheat 365d\nwait 3s\nbegin waits\nquit\ncheat -365d\nCOME HOME"},
        ClockDeed{"PutRight",
                  "begin waits\ncheat -10m\nwait 3s\nexpect waits kept\nquit\nCOME HOME\nexpect waits kept"},
        ClockDeed{"AnotherTimeZone",
                  "begin waits\nzone -8h\nwait 3s\nexpect waits kept\nquit\nzone 9h\nCOME HOME\n"
                  "expect waits kept"},
        ClockDeed{"SummerTimeEnds",
                  "quit\nzone Berlin\nclock \"10/25/2026 00:50\"\nCOME HOME\nbegin waits\n"
                  "clock 20m\nwait 3s\nexpect waits kept\nquit\nCOME HOME\nexpect waits kept"}),
    [](const auto& deed) { return std::string(deed.param.name); });

}  // namespace journey
