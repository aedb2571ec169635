// The weekly challenge, from one Monday to the next.

#include "engine/content/Templates.h"
#include "engine/core/Time.h"
#include "engine/data/TimeZone.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/util/Connectivity.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/rewards/EventRewards.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/events/challenge/ChallengeReminder.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/events/challenge/RuredAdventuresState.h"
#include "game/events/gifts/GiftBoxRevealPanel.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/house/hud/HudFeatures.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/netclient/OnlineTest.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using engine::DateTime;
using engine::TimeSpan;
using testing::ElementsAre;
using League = AdventureLeagues;
using Call = RuredAdventuresManager::ServerQueryCalls;

namespace {

// Plays the weekly challenge against a scripted back end, from the first list of events through
// scores and rankings to the present and the change of league. A test sets the moment with At,
// starts the game with Play, usually logs in, and then runs frames until the manager has reached
// the awaited state. A second Play in a test is a restart that finds what was saved before. Days
// are in June 2026, whose 1st is a Monday: Frisbees ends on Sunday the 7th at 20:00, and Toys
// begins on the 8th at 08:00.
DateTime Utc(int day, int hour, int minute = 0, int second = 0) {
    return DateTime(2026, 6, day, hour, minute, second, DateTime::Kind::Utc);
}

RuredAdventuresManager& Challenges() {
    return *RuredAdventuresManager::Instance();
}

}  // namespace

// The clock of the game and that of the back end are moved together, unless a test sets one of
// them on purpose. Frames go through PlayUntil and PlayFor, which also pass on the challenge's
// news.
class ChallengeTest : public OnlineTest {
protected:
    ChallengeTest() {
        backend.content = backend::ServerContent::Read("content/backend");
        At(Utc(2, 12));  // a Tuesday
    }
    // The time zone is shared by the whole program, and the reminder test changes it.
    ~ChallengeTest() override { engine::TimeZone::Set({}); }

    void At(const DateTime& utc) {
        // Uptime moves as far as the clock does, so that this counts as time gone by and not as a
        // changed device clock: from 12:00 to 13:00:05 adds 3605 seconds. It must come first,
        // because the distance is measured from the old time.
        engine::Time::SetUptime(engine::Time::Uptime() + (utc - engine::Time::UtcNow()));
        engine::Time::SetUtc(utc);
        backend.SetTime(utc);
    }
    // A player of level 5 at home.
    void Play() {
        // The time is kept across Start and set again after it, so a test may choose its moment
        // with At before it calls Play.
        const DateTime now = engine::Time::UtcNow();
        Start();
        At(now);
        for (const char* manager : {"SpriteManager", "PlayerLevel", "PlayerKitties", "PlayerCurrency"})
            engine::Templates::Make("managers/" + std::string(manager));
        engine::SceneObject::Create("Characters").Add<CharacterManager>();
        MakePanels({"RuredAdventuresLeaderboardPanel", "RuredAdventuresInfoPanel", "GiftBoxRevealPanel"});
        PlayerLevel::Instance()->Level() = 5;
        // Made last, when the other managers, the panels and the player's level are in place.
        engine::Templates::Make("managers/RuredAdventuresManager");
        run->Frame(0);
    }
    // There is no house that waits until the player has time.
    static void TellNews() {
        // In the game the house decides when to tell the news. Here it is told at once, and
        // nothing happens without a state or without news.
        RuredAdventuresState* state = Challenges().ChallengeState();
        if (state && state->HasNews()) state->TellNews();
    }
    template <class Condition>
    void PlayUntil(Condition condition, const std::source_location& place = std::source_location::current()) {
        // The news is told before each check, so a condition can wait for what the telling brings
        // about, such as the present. The caller's place is handed on, so that a failure names the
        // line in the test.
        const auto isThere = [&] {
            TellNews();
            return condition();
        };
        OnlineTest::PlayUntil(isThere, place);
    }
    // Each frame lasts 0.1 seconds, so PlayFor(100) is ten seconds of play.
    void PlayFor(int frames) {
        for (int i = 0; i < frames; ++i) {
            run->Frame(0.1);
            TellNews();
        }
    }
    void LogIn() {
        Await<bool>([](auto done) { CVUserID::Initialize(CVUserID::InitMode::RecoverOrCreateNew, done); });
    }
    // As an earlier run left it.
    static void Know(const DateTime& start, const DateTime& end, int ranking = 22) {
        // Tests call this between two Plays, so that the second one starts with this event. It is
        // marked as introduced, and its dates are stored as text.
        JsonHelper::SaveCVNetJson("RuredAdventures_CurrentEvent",
                                  std::vector<AdventureEventData>{{.eventId = "RuredAdventures",
                                                                   .cvNetEventInstanceId = ranking,
                                                                   .startDate = start.Text(),
                                                                   .endDate = end.Text(),
                                                                   .challengeItem = "Frisbees",
                                                                   .eventIntroduced = true}});
    }

    static std::string Item() {
        return RuredAdventuresManager::CurrentChallenge() ? RuredAdventuresManager::CurrentChallenge()->ChallengeItem()
                                                          : "";
    }
    // What the player's row says; -1 without one.
    static int64_t OwnScore() {
        const auto* ranking = Challenges().CurrentLeaderboard();
        // Ranks begin at 1, so row rank - 1 is the player's. RankOf gives 0 for someone who is not
        // listed and -1 for someone who is alone; both end here as -1, like a missing ranking.
        const int rank = ranking ? ranking->RankOf(CVUserID::CurrentUser()->userId) : 0;
        return rank > 0 ? ranking->leaderboard[static_cast<size_t>(rank - 1)].score : -1;
    }
    static bool IsPresented() { return PanelManager::Instance()->GetActivePanel() == GiftBoxRevealPanel::Find(); }
    // Counts every request the back end lists for this endpoint, so tests note the number first
    // and compare later ones with it.
    size_t Asked(const std::string& endpoint) const {
        const auto requests = backend.Requests();
        return static_cast<size_t>(std::ranges::count_if(
            requests, [&](const backend::Request& request) { return request.endpoint == endpoint; }));
    }
};

TEST_F(ChallengeTest, AWeekInWhichAnswersComeLateFailAndOvertakeEachOther) {
    // The first question for the events is answered with error 500. No challenge is known after
    // that, until the clock has moved on by an hour and five seconds.
    backend.Next("events", {.reply = backend::Reply{500, ""}});
    Play();
    LogIn();
    PlayUntil([&] { return Asked("events") == 1 && !Challenges().HasPendingServerRequest(); });
    EXPECT_EQ(Item(), "");
    At(Utc(2, 13, 0, 5));
    PlayUntil([] { return Item() == "Frisbees" && Challenges().IsChallengeActive(); });
    EXPECT_TRUE(Challenges().ChallengeHasBeenIntroduced());

    // What is said of 8 overtakes what was said of 5.
    PlayUntil([] { return OwnScore() == 0 && !Challenges().HasPendingServerRequest(); });
    // The answer to the score of 5 is held back while the next one goes through.
    backend.Next("leaderboard", {.hold = true});
    Challenges().AwardChallengeItems(5);
    // A negative amount counts by its size: 5 and 3 make 8.
    Challenges().AwardChallengeItems(-3);
    PlayUntil([] { return OwnScore() == 8; });
    // The late answer still speaks of 5 and must not push the score back from 8.
    backend.Release("leaderboard");
    PlayUntil([] { return !Challenges().HasPendingServerRequest(); });
    EXPECT_EQ(OwnScore(), 8);

    // Nobody hears of the last find at first.
    backend.Stop();
    std::string reported;
    CVAnalytics::onEvent->Add([&](const std::string& event, const CVAnalytics::Details& details) {
        // The last detail holds the new total and not the amount found: 8 + 2 = 10.
        if (event == "challenge_item_acquired") reported = details.back().second.Text();
    });
    ChallengeItemReward({PlayerReward::Reward::ChallengeItem, 2, ""}, 2).ApplyReward();
    EXPECT_EQ(reported, "10");
    At(Utc(2, 13, 2));
    backend.Start();
    // It may have heard only now that nobody was there, and tries again after a while.
    PlayUntil([&] {
        // Each check also plays 0.1 seconds, which brings the next attempt closer.
        PlayFor(1);
        return OwnScore() == 10;
    });

    // The final ranking fails once, so that older rows count.
    At(Utc(7, 20, 0, 1));
    // One second after the end. This fails only if the find is accepted although the challenge
    // already counts as ended; a refusal is fine.
    EXPECT_FALSE(Challenges().AddToChallengeItemCount(5) && Challenges().CurrentChallengeEnded());
    PlayUntil(IsPresented);
    GiftBoxRevealPanel::Find()->OnGiftClaimed();
    EXPECT_EQ(Challenges().RibbonAmount(), 10);
    EXPECT_TRUE(Challenges().ChallengeRewardCollected());
    run->Frame(0);

    // The game is killed right after that, and there is no second present.
    Play();
    LogIn();
    PlayUntil([] { return Item() == "Toys"; });
    EXPECT_FALSE(IsPresented());
    EXPECT_EQ(Challenges().RibbonAmount(), 10);
    EXPECT_EQ(Challenges().GetChallengeItemCount(), 0);
    // The next challenge is known from Sunday evening on, but finds do not count before it starts.
    EXPECT_FALSE(Challenges().AddToChallengeItemCount(5)) << "it begins on Monday";
    At(Utc(8, 8, 0, 1));
    PlayUntil([] { return Challenges().CurrentChallengeStarted(); });
    EXPECT_TRUE(Challenges().AddToChallengeItemCount(-5));
    EXPECT_EQ(Challenges().GetChallengeItemCount(), 5);
}

TEST_F(ChallengeTest, TheStoryHearsOfTheStartInTheSameRun) {
    // The player arrives between two challenges: one is just over, and the next begins in twelve
    // hours.
    At(Utc(7, 20, 0, 1));
    Play();
    storyQuestions->hasCompletedRuredAdventures = [] { return false; };
    LogIn();
    PlayUntil([] { return Item() == "Toys" && Challenges().ServerValidationOfChallengeCompleted(); });
    // The server has confirmed the challenge, but it is not available until its start. No restart
    // is needed then; moving the clock is enough.
    EXPECT_FALSE(Challenges().IsChallengeReadyAndAvailable());
    At(Utc(8, 8, 0, 1));
    PlayUntil([] { return Challenges().IsChallengeReadyAndAvailable(); });
    EXPECT_FALSE(Challenges().ChallengeHasBeenIntroduced()) << "that is up to the story";
}

TEST_F(ChallengeTest, GoesOnWhenNobodyRemembersItsRanking) {
    Play();
    // A challenge that ended in May, with a ranking number the back end does not know.
    Know(DateTime(2026, 5, 18, 8), DateTime(2026, 5, 24, 20), 999);
    run->Frame(0);
    Play();
    *Utils::Connectivity::answer = [] { return true; };
    LogIn();
    // Four rounds, at 12:00, 12:02, 12:04 and 12:06, must pass without a present, since one failed
    // answer does not prove that the ranking is gone.
    for (int minute = 0; minute < 8; minute += 2) {
        EXPECT_FALSE(IsPresented()) << "the back end may only be busy";
        At(Utc(2, 12, minute));
        // This frame lets the manager notice the new time. Without it the wait below could end at
        // once, before anything was asked.
        run->Frame(0);
        PlayUntil([] { return !Challenges().HasPendingServerRequest(); });
    }
    // After these attempts the game stops waiting for the ranking. The player gets 10 ribbons, is
    // in League1, and the current challenge can follow.
    PlayUntil(IsPresented);
    GiftBoxRevealPanel::Find()->OnGiftClaimed();
    EXPECT_EQ(Challenges().RibbonAmount(), 10);
    EXPECT_EQ(Challenges().PlayersLeague(), League::League1);
    PlayUntil([] { return Item() == "Frisbees"; });
}

TEST_F(ChallengeTest, NobodyHearsOfALostConnectionBeforeTheStart) {
    At(Utc(7, 20, 0, 1));
    Play();
    LogIn();
    // A place on the next ranking is taken at once.
    PlayUntil([] { return Item() == "Toys" && Challenges().ChallengeHasBeenEntered(); });
    // The manager has already entered the player, but the HUD reports neither ready nor entered
    // until the challenge has begun.
    EXPECT_FALSE(hudFeatures->challengeReady());
    EXPECT_FALSE(hudFeatures->challengeEntered());
    At(Utc(8, 8, 0, 1));
    PlayUntil([] { return hudFeatures->challengeReady(); });
    EXPECT_TRUE(hudFeatures->challengeEntered());
}

TEST_F(ChallengeTest, OneRequestPassesTheGateAtATime) {
    Play();
    EXPECT_FALSE(Challenges().ServerQuery(Call::RequestEventList)) << "nobody knows who plays";
    LogIn();
    PlayUntil([] { return Item() != "" && !Challenges().HasPendingServerRequest(); });
    PlayUntil([] { return !Challenges().HasPendingServerRequest(); });
    // Takes away what was sent so far, so that the last line waits for the new request and not for
    // an old one.
    Sent();
    EXPECT_TRUE(Challenges().ServerQuery(Call::LeaderboardUpdate));
    // The first query still holds the gate, as no frame has run in between, so the second is
    // refused and not queued.
    EXPECT_FALSE(Challenges().ServerQuery(Call::LeaderboardUpdate));
    PlayUntil([&] { return !Sent().empty(); });
}

TEST_F(ChallengeTest, GoesByTheDatesWithoutAConnection) {
    Play();
    // Nobody logs in during this test, so only the saved dates can decide: from the 1st at 08:00
    // to the 7th at 20:00.
    Know(Utc(1, 8), Utc(7, 20));
    run->Frame(0);
    Play();
    EXPECT_TRUE(Challenges().AddToChallengeItemCount(3));
    At(Utc(7, 20, 0, 1));
    EXPECT_FALSE(Challenges().AddToChallengeItemCount(3));
    // The clock goes back to an hour before the start, where finds are refused just as they are
    // after the end.
    At(Utc(1, 7));
    EXPECT_FALSE(Challenges().AddToChallengeItemCount(3));
}

// Thirty cats may come home at once.
TEST_F(ChallengeTest, ManyFindsAtOnceBringFewQuestions) {
    Play();
    LogIn();
    PlayUntil([] { return Item() == "Frisbees" && OwnScore() == 0 && !Challenges().HasPendingServerRequest(); });
    const size_t before = Asked("leaderboard");
    // All thirty come within one frame, and each raises the total by 3, so the scores run 3, 6, 9
    // and on to 90.
    for (int find = 0; find < 30; ++find) Challenges().AwardChallengeItems(3);
    PlayUntil([&] { return Asked("leaderboard") >= before + 30; });
    PlayFor(10);
    // Thirty requests carry the scores, which leaves room for two more. Asking for the rows after
    // every score would go far beyond that.
    EXPECT_LE(Asked("leaderboard"), before + 32) << "each score, and the rows";
    At(Utc(2, 12, 1));
    PlayUntil([] { return OwnScore() == 90; });
}

// Nor does the game ask again and again whether it is.
TEST_F(ChallengeTest, IsNotOverBecauseTheDevicesClockSaysSo) {
    Play();
    LogIn();
    PlayUntil([] { return Item() == "Frisbees" && OwnScore() == 0 && !Challenges().HasPendingServerRequest(); });
    const size_t asked = Asked("leaderboard");
    // Only the device's clock jumps, by ten days. Uptime and the back end stay on the 2nd, which
    // is why At is not used here.
    engine::Time::SetUtc(Utc(12, 12));
    PlayFor(100);
    EXPECT_FALSE(Challenges().CurrentChallengeEnded());
    EXPECT_TRUE(Challenges().AddToChallengeItemCount(5));
    // The false date may cause one question, but not one per frame over the hundred frames.
    EXPECT_LE(Asked("leaderboard"), asked + 1);
    EXPECT_FALSE(IsPresented());
}

TEST_F(ChallengeTest, WhoHasNoNetworkGetsThePresentADayAfterTheEnd) {
    Play();
    Know(Utc(1, 8), Utc(7, 20));
    run->Frame(0);
    // The game is opened 40 hours after the challenge ended, and nobody logs in.
    At(Utc(9, 12));
    Play();
    const auto later = [this](const DateTime& time) {
        At(time);
        PlayFor(5);
        return IsPresented();
    };
    EXPECT_FALSE(later(Utc(9, 12)));
    // The day is counted from this opening and not from the end of the challenge: after 23 hours
    // there is still no present, and after 24 hours and one minute it comes.
    EXPECT_FALSE(later(Utc(10, 11)));
    EXPECT_TRUE(later(Utc(10, 12, 1)));
}

TEST_F(ChallengeTest, WhoHasSentAScoreWaitsForHisPlaceUntilThereIsANetwork) {
    Play();
    LogIn();
    PlayUntil([] { return Item() == "Frisbees" && Challenges().IsChallengeActive(); });
    Challenges().AwardChallengeItems(5000);
    // From here on a score of the player is known to the server, so a place may be waiting, and
    // the present must not be settled without it.
    PlayUntil([] { return Challenges().ChallengeFirstScoreSubmitted() && !Challenges().HasPendingServerRequest(); });
    // The network goes before the end, and the game stays open.
    backend.Stop();
    *Utils::Connectivity::answer = [] { return false; };
    // The 10th at 12:00 is 64 hours after the end. The wait of one day that holds for a player
    // without a score does not apply here.
    for (const int day : {8, 9, 10}) {
        At(Utc(day, 12));
        PlayFor(5);
        // Attempts that fail without a network are allowed to finish before the clock moves on.
        PlayUntil([] { return !Challenges().HasPendingServerRequest(); });
        EXPECT_FALSE(IsPresented());
    }
    // It is opened without one, weeks later.
    Play();
    // Two days lie between these checks, so a day spent in the reopened game does not bring the
    // present either.
    for (const int day : {24, 26}) {
        At(Utc(day, 12));
        PlayFor(5);
        EXPECT_FALSE(IsPresented());
    }
    backend.Start();
    LogIn();
    PlayUntil(IsPresented);
    GiftBoxRevealPanel::Find()->OnGiftClaimed();
    // The real place has been paid: 60 ribbons, where a ranking nobody remembers brings 10.
    EXPECT_EQ(Challenges().RibbonAmount(), 60);
}

TEST_F(ChallengeTest, APlaceBringsAPresentAndALeague) {
    Play();
    const auto tier = [](int rank) {
        return Challenges().DetermineChallengeReward(rank, Challenges().RewardTiers()).tier;
    };
    using enum RewardGoal;
    // Ranks at the edges of the tiers: 3 is still in the second and 10 in the third, while 11 only
    // took part.
    for (const auto& [rank, goal] : {std::pair(1, TierOne), {3, TierTwo}, {10, TierThree}, {11, Participation}})
        EXPECT_EQ(tier(rank), goal) << rank;
    // With no tiers to choose from, the default comes back for any rank, 0 included. Comparing
    // addresses shows that it is that very object and not a copy.
    EXPECT_EQ(&Challenges().DetermineChallengeReward(51, {}), &Challenges().DefaultRewardTier());
    EXPECT_EQ(&Challenges().DetermineChallengeReward(0, {}), &Challenges().DefaultRewardTier());
    EXPECT_EQ(RuredAdventuresManager::GetGiftBoxForRank(2)->Ribbons(), 40);

    // Each row has the league before, the rank and the league after. Rank 10 moves up, 11 stays
    // and 45 moves down, but never below League1 or above League6. Rank 0, a player without a
    // place, moves up too.
    const std::tuple<League, int, League> moves[] = {
        {League::League1, 10, League::League2}, {League::League2, 11, League::League2},
        {League::League2, 45, League::League1}, {League::League1, 45, League::League1},
        {League::League6, 1, League::League6},  {League::League3, 0, League::League4}};
    for (const auto& [before, rank, after] : moves) {
        // The league is set anew for each row, so no row depends on the one before.
        Challenges().SetPlayersLeague(before);
        EXPECT_EQ(Challenges().SetLeague(rank), after) << rank;
    }

    // A new one is told once.
    const auto messages = [this] {
        // A frame runs before counting, so that a panel just asked for has a chance to open.
        run->Frame(0);
        return PanelManager::Instance()->ActivePanels().size();
    };
    EXPECT_EQ(messages(), 0u);
    // The last row above moved the player from League3 to League4, and that is the change told
    // here.
    Challenges().RunLeagueChangeSequence();
    EXPECT_EQ(messages(), 1u);
    EXPECT_FALSE(Challenges().HasChangedLeague());
    // Telling it has cleared the change, so the second call opens nothing and the count stays at
    // 1.
    Challenges().RunLeagueChangeSequence();
    EXPECT_EQ(messages(), 1u);
}

TEST_F(ChallengeTest, WhoIsAloneOnARankingHasNoPlace) {
    const auto ranking = [](std::vector<std::string> users) {
        ChallengeLeaderboard made;
        // Every row gets the same score of 9, so the place can only come from the order of the
        // rows.
        for (std::string& user : users) made.leaderboard.push_back({{.userId = std::move(user)}, 9});
        return made;
    };
    // A ranking with nobody else gives -1, which differs from the 0 for a player who is not on it.
    EXPECT_EQ(ranking({"me"}).RankOf("me"), -1);
    // Rows without a user id still take up a place: the player is second of three.
    EXPECT_EQ(ranking({"", "me", ""}).RankOf("me"), 2);
    EXPECT_EQ(ranking({"", ""}).RankOf("me"), 0);
}

TEST_F(ChallengeTest, RemindsOfWhatIsMoreThanTenMinutesAhead) {
    const auto ids = [](const std::vector<CVEvent>& events, const RuredAdventureEvent* current) {
        std::vector<int> planned;
        for (const auto& reminder :
             ChallengeReminder::Plan(events, current, Utc(2, 12).WithKind(DateTime::Kind::Local)))
            planned.push_back(static_cast<int>(reminder.id));
        return planned;
    };
    std::vector<CVEvent> events;
    for (const int day : {8, 15, 22, 29})
        events.push_back({.id = day, .start = Utc(day, 8), .end = Utc(day, 20), .leaderboardId = day});
    // Four events bring three reminders, one for each of the first three; the fourth gets none.
    EXPECT_THAT(ids(events, nullptr), ElementsAre(7, 10, 13));
    // Nine minutes after the planning time of 12:00, which is too close for a reminder.
    events[0].start = Utc(2, 12, 9);
    EXPECT_THAT(ids({events[0]}, nullptr), ElementsAre());

    const auto challenge = [](const DateTime& end) {
        return RuredAdventureEvent(AdventureEventData{.startDate = Utc(3, 8).Text(), .endDate = end.Text()});
    };
    // One lasts exactly four hours, from 08:00 to 12:00, and the other a minute longer. Only the
    // longer one gets reminder 8 as well; both get 9.
    const RuredAdventureEvent four = challenge(Utc(3, 12)), more = challenge(Utc(3, 12, 1));
    EXPECT_THAT(ids({}, &four), ElementsAre(9));
    EXPECT_THAT(ids({}, &more), ElementsAre(8, 9));

    // Local time is now two hours ahead, so a start at 08:00 UTC is planned for 10:00 on the
    // device.
    engine::TimeZone::Set([](const DateTime&) { return TimeSpan::FromHours(2); });
    const auto plan = ChallengeReminder::Plan({events[1]}, nullptr, Utc(2, 12));
    EXPECT_EQ(plan.at(0).time, DateTime(2026, 6, 15, 10));
}

}  // namespace game
