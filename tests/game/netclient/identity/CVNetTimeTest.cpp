/*
 * Checks how the server's time is worked out from the device's clock and an offset in milliseconds
 * that a server's answer yields. The tests set the clock by hand and pass made-up answers to
 * SetOffsetFromRequest, so no server is needed. Offset and time of the last answer are kept in the
 * preferences, which is why Restart, with the same folder, can show what a later run makes of
 * them.
 */
#include "game/netclient/identity/CVNetTime.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "tests/TemporaryFolder.h"

namespace game {

using engine::DateTime;
using engine::Time;

class CVNetTimeTest : public testing::Test {
protected:
    // The old run ends before the next one begins in the same folder. The clock then stands at
    // 1201 ms, the number from which the expected times below are reckoned.
    void Restart() {
        run.reset();
        run.emplace(engine::Engine::Options{.dataFolder = folder.Path()});
        Time::SetUtc(DateTime::FromUnixMilliseconds(1201));
    }
    std::string Stored() { return run->preferences->GetString("CVNet_Time_Delta_MS"); }

    TemporaryFolder folder;
    std::optional<engine::Engine> run;
};

TEST_F(CVNetTimeTest, FollowsTheServersClock) {
    Restart();
    run->preferences->SetString("CVNet_Time_Delta_MS", "70000");
    run->preferences->SetString("CVNet_Time_LastSync", "soon");
    EXPECT_EQ(CVNetTime::GetServerUTCNowTimestamp(), 1201) << "what an earlier run heard does not count yet";
    EXPECT_EQ(CVNetTime::LastSyncTimestamp(), 0);
    EXPECT_FALSE(CVNetTime::RefreshedSinceStartOrResume());

    // The server's time is set against the middle of the request: sent at 1000 and answered at
    // 1201, that is 1100 in whole milliseconds, and 5100 - 1100 = 4000.
    CVNetTime::SetOffsetFromRequest(1000, {.serverTimestamp = 5100});
    EXPECT_EQ(CVNetTime::OffsetFromServerMilliseconds(), 4000);
    EXPECT_EQ(Stored(), "4000");
    EXPECT_EQ(CVNetTime::GetServerUTCNow(), DateTime::FromUnixMilliseconds(5201));
    EXPECT_EQ(CVNetTime::LastSyncTimestamp(), 5201);
    EXPECT_TRUE(CVNetTime::RefreshedSinceStartOrResume());
    CVNetTime::OnApplicationPaused();
    EXPECT_FALSE(CVNetTime::RefreshedSinceStartOrResume());
    run->preferences->Commit();

    Restart();
    EXPECT_EQ(CVNetTime::LastHeardServerUTCNow(), DateTime::FromUnixMilliseconds(5201));
    EXPECT_EQ(CVNetTime::GetServerUTCNowTimestamp(), 1201) << "asking for that changes nothing";
    // The order of these lines matters: asking for the offset is what brings the stored 4000 into
    // use, so the same call gives 1201 before it and 1201 + 4000 = 5201 after it.
    EXPECT_EQ(CVNetTime::OffsetFromServerMilliseconds(), 4000);
    EXPECT_EQ(CVNetTime::GetServerUTCNowTimestamp(), 5201);
}

TEST_F(CVNetTimeTest, IgnoresWhatNoClockShows) {
    Restart();
    EXPECT_TRUE(CVNetTime::LastHeardServerUTCNow().IsNever());
    // The ends of the range are there for the arithmetic: the least value minus a local time of
    // about 1100 would already overflow.
    constexpr int64_t most = std::numeric_limits<int64_t>::max(), least = std::numeric_limits<int64_t>::min();
    for (int64_t timestamp : {most, most / 2, int64_t{0}, int64_t{-1}, least}) {
        CVNetTime::SetOffsetFromRequest(1000, {.serverTimestamp = timestamp});
        EXPECT_EQ(CVNetTime::GetServerUTCNowTimestamp(), 1201) << timestamp;
        EXPECT_FALSE(CVNetTime::RefreshedSinceStartOrResume());
    }
    // Nor does one that an earlier run took.
    run->preferences->SetString("CVNet_Time_Delta_MS", std::to_string(most));
    EXPECT_EQ(CVNetTime::OffsetFromServerMilliseconds(), 0);
    EXPECT_EQ(CVNetTime::GetServerUTCNowTimestamp(), 1201);
}

// A phone sleeps with a request under way, or the player sets its clock meanwhile.
TEST_F(CVNetTimeTest, AnAnswerThatOversleptTellsNoTime) {
    Restart();
    CVNetTime::SetOffsetFromRequest(1201, {.serverTimestamp = 5201});
    // With the middle of such a request the offset would be wrong by half the jump: 8 hours
    // forward would make 4000 - 14,400,000. The offset measured before has to stay.
    for (const double hours : {8, -8}) {
        const int64_t sent = CVNetTime::GetLocalUTCNowTimestamp();
        Time::SetUtc(Time::UtcNow() + engine::TimeSpan::FromHours(hours));
        CVNetTime::SetOffsetFromRequest(sent, {.serverTimestamp = sent + 4000});
        EXPECT_EQ(CVNetTime::OffsetFromServerMilliseconds(), 4000) << hours;
    }
}

// Whoever sets the device's clock doesn't move the back end's, and a night in which the device sleeps does.
TEST_F(CVNetTimeTest, NobodyCanTurnTheServersClock) {
    Restart();
    Time::SetUtc(Time::UtcNow() + engine::TimeSpan::FromMilliseconds(300));
    EXPECT_EQ(CVNetTime::GetServerUTCNowTimestamp(), 1501) << "until the first answer nobody knows better";
    EXPECT_FALSE(CVNetTime::HeardInThisRun());
    CVNetTime::SetOffsetFromRequest(1501, {.serverTimestamp = 5501});
    EXPECT_TRUE(CVNetTime::HeardInThisRun());
    // Once an answer is in, time goes on with the uptime: ten days on the clock add nothing, eight
    // hours of uptime add 28,800,000 ms, and a quarter of a second in the game adds 250, from 5501
    // to 5751.
    Time::SetUtc(Time::UtcNow() + engine::TimeSpan::FromDays(10));
    EXPECT_EQ(CVNetTime::GetServerUTCNowTimestamp(), 5501);
    Time::SetUptime(Time::Uptime() + engine::TimeSpan::FromHours(8));
    EXPECT_EQ(CVNetTime::GetServerUTCNowTimestamp(), 5501 + 8 * 3'600'000);
    Time::Advance(0.25);
    EXPECT_EQ(CVNetTime::GetServerUTCNowTimestamp(), 5751 + 8 * 3'600'000);
}

// The server's clock may go exactly like the device's, after it went otherwise.
TEST_F(CVNetTimeTest, AMeasuredOffsetOfNothingCounts) {
    Restart();
    run->preferences->SetString("CVNet_Time_Delta_MS", "70000");
    // A measured zero must be stored like any other offset, or the 70000 of an earlier run would
    // remain.
    CVNetTime::SetOffsetFromRequest(1201, {.serverTimestamp = 1201});
    EXPECT_EQ(CVNetTime::OffsetFromServerMilliseconds(), 0);
    EXPECT_EQ(Stored(), "0");

    Restart();
    // A stored text that is no number counts as no offset.
    run->preferences->SetString("CVNet_Time_Delta_MS", "late");
    EXPECT_EQ(CVNetTime::OffsetFromServerMilliseconds(), 0);
}

}  // namespace game
