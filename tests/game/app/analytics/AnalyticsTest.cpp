// What the makers hear of how the game is played.

#include "engine/core/Build.h"
#include "engine/core/Time.h"
#include "game/app/analytics/AnalyticsUtils.h"
#include "game/app/device/Outside.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/level/PlayerLevel.h"
#include "tests/game/PlayedGame.h"

namespace game {

using namespace engine;

// The tests read what the backend received and not what the game meant to send, so they often have
// to play on until a report has arrived before they look at it.
class AnalyticsTest : public PlayedGame {
protected:
    // What came with each report of that name.
    std::vector<Json> Heard(const std::string& event) const {
        std::vector<Json> heard;
        for (const backend::Request& request : backend.Requests()) {
            if (request.endpoint != "analytics") continue;
            const Json report = ParseJson(request.body)["body"];
            // Data is JSON written into a string of the outer JSON and needs parsing a second
            // time. Without that, custom_params could not be looked up in it.
            if (report["Name"] == event) heard.push_back(ParseJson(report["Data"].get<std::string>())["custom_params"]);
        }
        return heard;
    }
    void Leave() {
        // The number of session_rewards heard so far is the mark for both names. That works as
        // long as both have been reported equally often before the call. The game is still paused
        // when this returns.
        const size_t before = Heard("session_rewards").size();
        game->engine.SetPaused(true);
        PlayUntil([&] { return Heard("session_rewards").size() > before && Heard("session_end").size() > before; });
    }
};

TEST_F(AnalyticsTest, ReportsDescribeThePlayerAndTheDevice) {
    // The second start is why session_number is 2 below.
    StartAgain();
    GoHome();
    // The texts are compared as a whole, so the order of the keys counts as much as their values.
    const auto info = [&](const char* device, const char* levelPart = R"("level":1,)") {
        return R"({"age":1,"session_number":2,"ra":"0","device_type":")" + std::string(device) + "\"," + levelPart +
               R"("cvnet_userid":")" + game->engine.preferences->GetString("CVNet_UserID") + R"(","lang":"en"})";
    };
    EXPECT_EQ(AnalyticsUtils::PlayerInfoJsonString(), info("Tablet"));
    Screen& screen = game->engine.screen;
    screen = {1080, 1920, 420};
    EXPECT_EQ(AnalyticsUtils::PlayerInfoJsonString(), info("Phone"));
    // The same pixels that made a phone count as a tablet once the density is 0, so a screen that
    // doesn't know its density still gets an answer.
    screen.density = 0;
    EXPECT_EQ(AnalyticsUtils::PlayerInfoJsonString(), info("Tablet"));

    // Four things change on the way: the name is heard in lower case, the number 5 arrives as the
    // text "5", the soft hyphen is dropped from the room, and the caller's app_info gives way to
    // the game's own.
    CVAnalytics::ReportRuredEvent("Nap", {{"app_info", "mine"}, {"minutes", 5}, {"room", "Rosen\u00ADgarten"}});
    PlayUntil([&] { return !Heard("nap").empty(); });
    const Json nap = Heard("nap").front();
    EXPECT_EQ(nap["minutes"], "5");
    EXPECT_EQ(nap["room"], "Rosengarten");
    EXPECT_EQ(nap["app_info"]["app_version"], Build::version) << "nobody else describes the app";
}

TEST_F(AnalyticsTest, ASessionLastsUntilItWasLeftForLong) {
    StartAgain();
    const DateTime start = Time::UtcNow();
    GoHome();
    PlayUntil([&] { return Heard("session_start").size() == 1; });
    PlayerLevel::Instance()->AddXP(16, PlayerLevel::XPSources::FurnitureInteraction);
    PlayerCurrency::Instance()->AddCoins(17, PlayerCurrency::CurrencyTypes::Soft, "Reward_Quest");
    const auto expectRewards = [](const Json& rewards) {
        EXPECT_EQ(rewards["session_xp"], R"({"FurnitureInteraction":16})");
        EXPECT_EQ(rewards["total_xp"], "16");
        EXPECT_EQ(rewards["total_coins"], "17");
        EXPECT_EQ(rewards["toal_gems"], "0");
    };
    // The clock is set and not played forward. The duration loses its fraction, so 62.5 seconds
    // are reported as "62".
    Time::SetUtc(start + TimeSpan::FromSeconds(62.5));
    Leave();
    EXPECT_EQ(Heard("session_end").back()["session_duration"], "62");
    expectRewards(Heard("session_rewards").back());

    // Back at once, it goes on.
    game->engine.SetPaused(false);
    // Leaving again within the same session reports the same totals once more: they are neither
    // doubled nor started afresh, and no second session_start is heard.
    Leave();
    EXPECT_EQ(Heard("session_start").size(), 1u);
    expectRewards(Heard("session_rewards").back());

    // After 31 minutes away, coming back begins a new session. It is the third, after the two
    // starts in StartAgain's wake.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(31));
    game->engine.SetPaused(false);
    PlayUntil([&] { return Heard("session_start").size() == 2; });
    EXPECT_EQ(CVAnalytics::SessionCount(), 3);

    // The end of the game is one, too, and is heard of at once.
    const size_t ends = Heard("session_end").size();
    // No frame runs after this, so the last report must have reached the backend by the time Close
    // returns.
    game->engine.Close();
    EXPECT_EQ(Heard("session_end").size(), ends + 1);
}

TEST_F(AnalyticsTest, ADayCountsOnceHoweverTheGameEnds) {
    const auto play = [this](DateTime day) {
        Start();
        Time::SetUtc(day);
        Frames(1);
        game->engine.Frame(0.1);
    };
    // Each start is killed.
    StartAgain();
    const DateTime first = Time::UtcNow();
    EXPECT_EQ(CVAnalytics::DaysPlayed(), 1);
    for (int i = 0; i < 3; ++i) play(first);
    EXPECT_EQ(CVAnalytics::DaysPlayed(), 1);
    // StartAgain left the count at 2 and three more starts make 5, while the day, being the same,
    // still counts as one.
    EXPECT_EQ(CVAnalytics::SessionCount(), 5);
    game->engine.SetPaused(true);
    Time::SetUtc(first + TimeSpan::FromDays(2));
    game->engine.SetPaused(false);
    // Two days have passed but only two days were played on, so the count goes from 1 to 2 and not
    // to 3. Coming back also opens session 6.
    EXPECT_EQ(CVAnalytics::DaysPlayed(), 2);
    EXPECT_THAT(AnalyticsUtils::PlayerInfoJsonString(), testing::HasSubstr(R"("age":2,"session_number":6,"ra":"2")"));
    // Values are saved under these names. Renaming one would leave behind what a player already
    // has.
    for (const char* kept : {"installDate", "lastSessionDate", "previous_sessionid", "sessionCount", "daysPlayedPref"})
        EXPECT_TRUE(CVUserData::HasKey(std::string("CV_Analytics_") + kept)) << kept;
}

TEST_F(AnalyticsTest, ManyReportsWithinAnHourAreReportedOnce) {
    struct Counter : AnalyticsService {
        explicit Counter(std::map<std::string, int>& heard) : heard(heard) {}
        std::string SessionId() override { return "one"; }
        void OnAppPaused(bool) override {}
        Result Report(const std::string& event, const Details&) override {
            ++heard[event];
            // Names that begin with "bad" are refused, which lets a test cause a failure at will.
            return event.starts_with("bad") ? Result::InvalidData : Result::Success;
        }
        std::map<std::string, int>& heard;
    };
    std::map<std::string, int> heard;
    Start();  // which is the first report
    backend.Stop();
    // The counter comes in after the start, so it never sees the first report, though that one
    // counts towards the limit.
    AnalyticsService::Use(std::make_unique<Counter>(heard));
    const auto report = [](int count) {
        while (count-- > 0) CVAnalytics::ReportEvent("purr");
    };
    report(97);
    EXPECT_EQ(heard["event_limit_reached"], 0);
    // The first report and 97 more make 98, which is still allowed. This one is the 99th and
    // brings event_limit_reached.
    report(1);
    EXPECT_EQ(heard["event_limit_reached"], 1);
    // However many follow within the hour, the limit is not announced again.
    report(200);
    EXPECT_EQ(heard["event_limit_reached"], 1);
    // More than an hour passes in one frame, and counting begins anew: this time all 99 have to
    // come from the call below.
    game->engine.Frame(3601);
    game->engine.Frame(0.1);
    report(99);
    EXPECT_EQ(heard["event_limit_reached"], 2);

    // A refused report is followed by event_failed even when the limit has been reached.
    CVAnalytics::ReportEvent("bad");
    EXPECT_EQ(heard["event_failed"], 1);
}

}  // namespace game
