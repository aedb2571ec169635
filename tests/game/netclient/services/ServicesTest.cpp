// What players hear from outside the house, asked of the real server: events, a ranking, codes, help.

#include "game/netclient/identity/CVNetTime.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/services/CVContentCodes.h"
#include "game/netclient/services/CVEvents.h"
#include "game/netclient/services/CVLeaderboards.h"
#include "game/netclient/services/CVNetAnalytics.h"
#include "game/netclient/services/CVSupport.h"

#include "engine/data/Digest.h"
#include "tests/game/netclient/OnlineTest.h"

namespace game {

using engine::DateTime;
using engine::TimeSpan;
using testing::HasSubstr;

class ServicesTest : public OnlineTest {
protected:
    using Rows = std::optional<std::vector<CVLeaderboardRow>>;

    ServicesTest() {
        backend.content = backend::ServerContent::Read("content/backend");
        backend.SetTime(saturday);
        PlayOn("phone");
    }
    // Begins another run on the named device and signs its player in; naming the same device again
    // acts as a restart. Sent() is called for its effect alone, so that sign-in requests do not
    // count as the test's own.
    void PlayOn(const std::string& device) {
        run->Frame(0);
        Start(device);
        Await<bool>([](auto done) { CVUserID::Initialize(CVUserID::InitMode::RecoverOrCreateNew, done); });
        Sent();
    }

    std::vector<CVEvent> Events(int lookAheadHours) {
        return Await<std::vector<CVEvent>>([=](auto done) { CVEvents::GetActiveEvents(lookAheadHours, done); });
    }
    std::vector<CVLeaderboardRow> Ranking(int id) {
        return Await<Rows>([=](auto done) { CVLeaderboards::GetLeaderboard(id, done); })
            .value_or(std::vector<CVLeaderboardRow>());
    }
    bool Join(int id) {
        return Await<bool>([=](auto done) { CVLeaderboards::JoinLeaderboard(id, done); });
    }
    bool Submit(int id, int64_t score) {
        return Await<bool>([=](auto done) { CVLeaderboards::SubmitLeaderboardScore(id, score, -1, done); });
    }
    // The player's place, from 1; 0 for none.
    static int PlaceIn(const std::vector<CVLeaderboardRow>& rows) {
        // PlaceIn relies on the player's own row being the one with a user ID;
        // PlayersClimbARankingOfFifty checks that there is exactly one.
        for (size_t i = 0; i < rows.size(); i++)
            if (!rows[i].user.userId.empty()) return int(i) + 1;
        return 0;
    }
    // "content", or the text of the error.
    std::string Redeem(const std::string& code) {
        return Await<std::string>([&](auto done) {
            CVContentCodes::RequestContent(code, [done](const std::optional<std::string>& error, const auto& content) {
                // Exactly one of the two must be set. value_or works out its argument even when
                // there is an error, so content is tested before it is read.
                EXPECT_NE(error.has_value(), content.has_value());
                done(error.value_or(content ? content->json : ""));
            });
        });
    }
    CVSupport::Error AskForHelp(const std::string& email, const std::string& message) {
        return Await<CVSupport::Error>([&](auto done) {
            CVSupport::SendSupportRequest(email, message, [done](bool success, CVSupport::Error error) {
                EXPECT_EQ(success, error == CVSupport::Error::None);
                done(error);
            });
        });
    }

    const DateTime saturday = DateTime(2026, 6, 13, 12, 0, 0, DateTime::Kind::Utc);
};

TEST_F(ServicesTest, EachWeekHasAChallenge) {
    const std::vector<CVEvent> now = Events(24);
    ASSERT_EQ(now.size(), 1);
    EXPECT_EQ(now[0].start, DateTime(2026, 6, 8, 8));
    EXPECT_EQ(now[0].end, DateTime(2026, 6, 14, 20));
    // From Saturday 12:00 to Sunday 20:00 is 32 hours, and Days() gives the one whole day in it.
    EXPECT_EQ(CVEvents::GetTimeRemaining(now[0]).Days(), 1);
    EXPECT_EQ(CVEvents::TryGetFirstEvent(now[0].name)->id, now[0].id);
    EXPECT_FALSE(CVEvents::TryGetEvent(-5));

    backend.SetTime(DateTime(2026, 6, 14, 21, 0, 0, DateTime::Kind::Utc));
    // An hour after the end nothing is active. Looking 24 hours ahead reaches Monday 21:00 and
    // finds the next challenge, which must bring another ranking and another item.
    EXPECT_TRUE(Events(0).empty());
    const std::vector<CVEvent> next = Events(24);
    ASSERT_EQ(next.size(), 1);
    EXPECT_NE(next[0].leaderboardId, now[0].leaderboardId);
    EXPECT_NE(next[0].TryGetValue("AdventureItem", std::string()), now[0].TryGetValue("AdventureItem", std::string()));

    // The failure meets the next events request only. It must empty the kept list too, or
    // ServerEvents would go on showing the old challenge.
    backend.Next("events", {.reply = backend::Reply{500, ""}});
    EXPECT_TRUE(Events(24).empty());
    EXPECT_TRUE(CVEvents::ServerEvents->empty()) << "the list of before is gone";
}

TEST_F(ServicesTest, AnEventsValuesConvertOrGiveTheDefault) {
    const auto event = engine::ReadJson<CVEvent>(
        R"({"data":{"text":"5","number":7,"half":2.5,"word":"abc","nothing":null,"on":true}})");
    // The default's type decides the conversion: the text "5" becomes 5, the number 7 becomes "7".
    // "abc" is no number, so the default 3 comes back, as for a missing key; null is present and
    // gives 0.
    EXPECT_EQ(event.TryGetValue("text", 1), 5);
    EXPECT_EQ(event.TryGetValue("number", std::string()), "7");
    EXPECT_EQ(event.TryGetValue("half", 1.f), 2.5f);
    EXPECT_EQ(event.TryGetValue("word", 3), 3);
    EXPECT_EQ(event.TryGetValue("nothing", 3), 0);
    EXPECT_EQ(event.TryGetValue("missing", 3), 3);
    EXPECT_FALSE(event.HasLeaderboard());
}

TEST_F(ServicesTest, PlayersClimbARankingOfFifty) {
    const int week = Events(0)[0].leaderboardId;
    EXPECT_FALSE(Await<bool>([=](auto done) { CVLeaderboards::CheckIfJoined(week, done); }));
    EXPECT_TRUE(Join(week));
    EXPECT_EQ(PlaceIn(Ranking(week)), 50) << "with nothing, behind rivals who may have nothing, too";

    EXPECT_TRUE(Submit(week, 1'000'000));
    // The lower score is accepted without an error but must not replace the million, as rows[0]
    // shows below.
    EXPECT_TRUE(Submit(week, 3)) << "an older report that came late";
    std::vector<CVLeaderboardRow> rows = Ranking(week);
    ASSERT_EQ(rows.size(), 50);
    EXPECT_EQ(PlaceIn(rows), 1);
    EXPECT_EQ(rows[0].score, 1'000'000);
    EXPECT_EQ(std::count_if(rows.begin(), rows.end(), [](const auto& row) { return !row.user.userId.empty(); }), 1);

    // Another player, who comes to the middle.
    PlayOn("tablet");
    EXPECT_TRUE(Submit(week, 150));
    backend.SetTime(DateTime(2026, 6, 14, 20, 0, 0, DateTime::Kind::Utc));
    // The event ends at 20:00, and that very moment is already too late. The ranking can still be
    // read.
    EXPECT_FALSE(Submit(week, 2'000'000));
    EXPECT_THAT(errors.back(), HasSubstr("Error submitting leaderboard score: Leaderboard no longer active."));
    rows = Ranking(week);
    EXPECT_GE(PlaceIn(rows), 20);
    EXPECT_LE(PlaceIn(rows), 30);

    // A week later the ranking stands as it was.
    backend.SetTime(saturday + TimeSpan::FromDays(7));
    const std::vector<CVLeaderboardRow> later = Ranking(week);
    ASSERT_EQ(later.size(), rows.size());
    for (size_t i = 0; i < rows.size(); i++) EXPECT_EQ(later[i].score, rows[i].score);
    PlayOn("watch");
    // Joining still works after the end, unlike submitting, and the newcomer stands last with 0.
    EXPECT_TRUE(Join(week));
    EXPECT_EQ(Ranking(week).back().score, 0);
    EXPECT_FALSE(Join(week + 3)) << "that week is too far away";
}

TEST_F(ServicesTest, ScoresAreSentAndRowsSortedAsAgreed) {
    CVLeaderboards::SubmitLeaderboardScore(77, 12);
    // No callback is given, so there is nothing to Await; the test plays on until the request has
    // reached the backend.
    PlayUntil([this] { return backend.Requests().size() > requestsSeen; });
    // The whole text is compared, so type names and field order count too. Without an event, the
    // ID goes out as -1.
    EXPECT_EQ(Sent().back(),
              R"({"$type":"Corvane.Networking.CVNetMessage, CVNetShared","body":{"$type":)"
              R"("Corvane.Networking.Leaderboard.CVRequestLeaderboard, CVNetShared","action":4,"leaderboardId":77,)"
              R"("score":12,"associatedEventId":-1}})");

    const auto answer = [this](const std::string& json) {
        backend.Next("leaderboard", {.reply = backend::Reply{200, engine::JsonText({{"responseData", json}})}});
    };
    answer(R"([{"user":{"name":"a"},"score":5},{"user":{"name":"b"},"score":20},{"user":{"name":"c"},"score":5}])");
    std::string order;
    for (const CVLeaderboardRow& row : Ranking(1)) order += row.user.name;
    // The highest score comes first and equal scores keep the order of the reply: a and c both
    // have 5, which gives b, a, c.
    EXPECT_EQ(order, "bac");

    for (const auto& [text, joined] : {std::pair("TRUE", true), {"yes", false}}) {
        answer(text);
        EXPECT_EQ(Join(1), joined) << text;
    }
    answer(R"([{"id":4,"name":"Weekly"}])");
    using Found = std::optional<CVLeaderboard>;
    EXPECT_EQ(Await<Found>([](auto done) { CVLeaderboards::FindLeaderboard("WEEKLY", done); })->id, 4);
}

TEST_F(ServicesTest, CodesAreRedeemedOnce) {
    // Spaces are trimmed and letters raised before sending, so this and the plain purr below are
    // one code to the server.
    EXPECT_THAT(Redeem(" purr "), HasSubstr(R"("rewards")"));
    EXPECT_THAT(Sent().back(), HasSubstr(R"("code":"PURR")"));
    EXPECT_EQ(Redeem("purr"), ContentCodeErrors::ALREADY_REDEEMED);
    EXPECT_EQ(Redeem("meow"), ContentCodeErrors::NOT_FOUND);
    EXPECT_EQ(Redeem("earlybird"), ContentCodeErrors::LIMIT_REACHED);
    EXPECT_EQ(Redeem("staffonly"), ContentCodeErrors::INELIGIBLE);

    std::vector<bool> gotIt;
    for (int i = 0; i < 2; i++)
        CVContentCodes::RequestContent("welcomehome", [&](auto& error, auto&) { gotIt.push_back(!error.has_value()); });
    // Neither request waits for the other's answer. Exactly one may win, and the test leaves open
    // which.
    PlayUntil([&] { return gotIt.size() == 2; });
    EXPECT_NE(gotIt[0], gotIt[1]);
}

TEST_F(ServicesTest, ACodeIsNotLostWithItsAnswer) {
    // The server applies the code but its answer is cut off. The next code must get its own
    // answer, not one left over from purr.
    backend.Next("contentcode", {.cut = Fault::AfterApplying});
    EXPECT_THAT(Redeem("purr"), testing::Not(HasSubstr("rewards")));
    EXPECT_EQ(Redeem("meow"), ContentCodeErrors::NOT_FOUND);

    // Nor when the game is killed while it waits.
    backend.Next("contentcode", {.cut = Fault::AfterApplying, .hold = true});
    CVContentCodes::RequestContent("purr", {});
    // Counted from the Sent() in PlayOn: purr, meow and this purr make three. The restart must not
    // come before the last has reached the server.
    PlayUntil([this] { return backend.Requests().size() == requestsSeen + 3; });
    PlayOn("phone");
    backend.Release("contentcode");
    // The code was applied but its answers were lost, so the player still gets the rewards; once
    // an answer has arrived, the code is used up.
    EXPECT_THAT(Redeem("purr"), HasSubstr("rewards"));
    EXPECT_EQ(Redeem("purr"), ContentCodeErrors::ALREADY_REDEEMED);
}

TEST_F(ServicesTest, HelpNeedsAnAddressAndAMessage) {
    using enum CVSupport::Error;
    // A domain needs a dot, and its labels may hold a hyphen inside but not at the end; c1 may end
    // with a digit, 1b may not start with one. The million letters check that sheer length is
    // refused like other bad input.
    const std::pair<std::string, bool> addresses[] = {
        {"a.b@c-d.ef", true}, {"a@b.c1", true},    {"a..b@c.de", false}, {".a@b.cd", false},
        {"a@b", false},       {"a@1b.com", false}, {"a@b-.com", false},  {"a@b..com", false},
        {"a b@c.de", false},  {"@b.com", false},   {"", false},          {std::string(1'000'000, 'a'), false},
    };
    for (const auto& [address, valid] : addresses)
        EXPECT_EQ(CVSupport::ValidateEmail(address), valid ? None : BadEmail) << address.substr(0, 20);

    std::string message;
    for (int i = 0; i < 1000; i++) message += "ü";
    // Each ü is two bytes in UTF-8, so the 1000 make 2000 bytes. They pass below and one more
    // character fails here: the limit counts characters, not bytes.
    EXPECT_EQ(AskForHelp("me@home.cat", message + "!"), BadMessage);
    EXPECT_EQ(AskForHelp("me@home.cat", ""), BadMessage);
    // The test does not move the clock between these, so they fall within one day and the sixth is
    // refused. The two turned down above do not count.
    for (int day = 0; day < 5; day++) EXPECT_EQ(AskForHelp("me@home.cat ", message), None);
    EXPECT_EQ(AskForHelp("me@home.cat", message), MaxTicketLimit);
    backend.SetTime(saturday + TimeSpan::FromHours(25));
    EXPECT_EQ(AskForHelp("me@home.cat", message), None);

    CVUserID::onUserSet->Clear();
    // Start without Initialize leaves the run with no user. That is reported first, although
    // address and message are bad as well.
    Start("nobody's");
    EXPECT_EQ(AskForHelp("", ""), NoUser);
}

TEST_F(ServicesTest, ReportsProveThatTheyArrivedWhole) {
    EXPECT_EQ(engine::Md5OfAscii("abc"), "900150983CD24FB0D6963F7D28E17F72");
    EXPECT_EQ(engine::Md5OfAscii("Größe"), "5FBCF22217C05FCC6A2D04B1C71F5A3D");

    const auto report = [](const CVNetAnalytics::Details& details) {
        return [=](auto done) { CVNetAnalytics::ReportEvent("Session_Start", details, done); };
    };
    using Code = CVAnalyticsResponseCode;
    EXPECT_EQ(Await<Code>(report({{"player_info", R"({"level":3})"}, {"app_info", "{broken"}, {"Größe", 1}})),
              Code::Success);
    const engine::Json sent = engine::ParseJson(Sent().back())["body"];
    EXPECT_EQ(sent["Name"], "session_start");
    // Data is JSON text inside JSON and takes a second parse. A detail that is valid JSON goes in
    // as an object; a broken one stays text and does not spoil the report.
    const engine::Json data = engine::ParseJson(std::string(sent["Data"]));
    EXPECT_EQ(data["name"], "session_start");
    EXPECT_EQ(data["custom_params"]["player_info"]["level"], 3);
    EXPECT_EQ(data["custom_params"]["app_info"], "{broken");

    backend.Next("analytics", {.reply = backend::Reply{200, R"({"responseData":"{\"ResponseCode\":1}"})"}});
    EXPECT_EQ(Await<Code>(report({})), Code::Forbidden);
    backend.Next("analytics", {.reply = backend::Reply{500, ""}});
    EXPECT_EQ(Await<Code>(report({})), Code::Failed);
}

}  // namespace game
