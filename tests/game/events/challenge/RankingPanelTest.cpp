// The screens of the weekly challenge.

#include "engine/content/Templates.h"
#include "engine/content/Texts.h"
#include "engine/core/Time.h"
#include "game/app/persist/JsonHelper.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/events/challenge/RuredAdventuresInfoPanel.h"
#include "game/events/challenge/RuredAdventuresLeaderboardPanel.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/social/profile/PlayerManager.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;

namespace {

// Pictures and tests of the two screens of the weekly challenge, its ranking and its info panel.
// PlayAWeek stores a week and makes the managers, Rank puts a made-up table into
// RuredAdventuresManager, and then a panel is shown and run frame by frame. Rank needs the manager
// that PlayAWeek makes, so PlayAWeek comes first. The tests then read rows, labels and positions
// from the scene, and move the scroll view or the clock to see how the panels react.
constexpr int weekOfRanking = 22;

// Two days before its end, unless it began at another time.
void PlayAWeek(const std::string& item, TimeSpan sinceStart = TimeSpan::FromDays(4)) {
    // One moment serves both dates, so the week's length is exact: four days plus 62.5 hours make
    // 158.5 hours. A negative sinceStart puts the start into the future; -12 hours gives a week
    // that begins in 12 hours and lasts 50.5.
    const DateTime now = Time::UtcNow();
    JsonHelper::SaveCVNetJson("RuredAdventures_CurrentEvent",
                              std::vector<AdventureEventData>{{.eventId = "RuredAdventures",
                                                               .cvNetEventInstanceId = weekOfRanking,
                                                               .startDate = (now - sinceStart).Text(),
                                                               .endDate = (now + TimeSpan::FromHours(62.5)).Text(),
                                                               .challengeItem = item,
                                                               .eventIntroduced = true}});
    // The week is stored before RuredAdventuresManager is made, so that it is already there when
    // the manager first looks for it.
    for (const char* manager :
         {"PlayerLevel", "RuredManager", "PlayerKitties", "PlayerCurrency", "RuredAdventuresManager"})
        Templates::Make("managers/" + std::string(manager));
    PlayerLevel::Instance()->Level() = 14;
    PlayerKitties::Instance()->ForceLoadPlayerCats(false);
    RuredAdventuresManager& challenges = *RuredAdventuresManager::Instance();
    challenges.RibbonAmount() = 35;
    challenges.SetPlayersLeague(AdventureLeagues::League4);
}

// Fills the table with places 1 to `places` and makes `own` the player's. Places count from 1, so
// an own of 0 leaves the player out.
void Rank(int places, int own) {
    static const char* names[] = {"Captain Purr", "Mimi & Tom", "Luna", "Mister Pickles", "Grandpa Joe's Cat House",
                                  "Yuki"};
    // The player's row is the one whose userId equals this preference.
    Engine::Preferences().SetString("CVNet_UserID", "me");
    ChallengeLeaderboard ranking{
        .leaderboardId = weekOfRanking, .lastServerCheckDate = Time::UtcNow(), .leaderboardEndDate = Time::UtcNow()};
    // Scores fall with the place: 12345 for the first, 900 - 34 = 866 for the second, and 50 for
    // the fiftieth. From place 53 on they would be negative. The six names repeat, place 6 taking
    // the first of them again.
    for (int place = 1; place <= places; ++place)
        ranking.leaderboard.push_back(
            {{.userId = place == own ? "me" : "", .name = place == own ? "" : names[place % 6]},
             place == 1 ? 12345 : 900 - 17 * place});
    RuredAdventuresManager::Instance()->Ranking().Store(std::move(ranking));
}

void ShowRanking(const std::string& item, int own) {
    PlayAWeek(item);
    Rank(50, own);
    PanelOf<RuredAdventuresLeaderboardPanel>().ShowWithAdventureEvent(RuredAdventuresManager::CurrentChallenge());
}

void ShowInfo(const std::string& item, TimeSpan sinceStart = TimeSpan::FromDays(4)) {
    PlayAWeek(item, sinceStart);
    RuredAdventuresManager::Instance()->IntroduceEvent(true);
}

// The player manager exists just for this picture. It is destroyed at the end, or the chosen face
// would stay for the pictures taken afterwards.
void ShowRankingWithFace() {
    PlayerManager::AutoInstantiateBetterSingletonPrefab("managers/PlayerManager");
    PlayerManager::Instance()->ProfilePicture.emplace("sun", "S0000");
    ShowRanking("Frisbees", 2);
    PlayerManager::Instance()->Object().Destroy();
}

const PanelPicture rankingPictures[] = {
    {"RuredAdventuresLeaderboardPanel, own face", ShowRankingWithFace},
    {"RuredAdventuresLeaderboardPanel", [] { ShowRanking("Frisbees", 4); }},
    {"RuredAdventuresLeaderboardPanel, last", [] { ShowRanking("Coffee", 50); }},
    {"RuredAdventuresInfoPanel, socks", [] { ShowInfo("Socks"); }},
    {"RuredAdventuresInfoPanel, frisbees", [] { ShowInfo("Frisbees"); }},
    {"RuredAdventuresInfoPanel, toys", [] { ShowInfo("Toys"); }},
    {"RuredAdventuresInfoPanel, coffee", [] { ShowInfo("Coffee"); }},
    {"RuredAdventuresInfoPanel, next", [] { ShowInfo("Coffee", TimeSpan::FromHours(-12)); }},
};

}  // namespace

// Both panels are made up front, because the ranking tests also bring up the info panel through
// IntroduceEvent.
class RankingPanelTest : public InterfaceFixture {
protected:
    RankingPanelTest() { MakePanels({"RuredAdventuresLeaderboardPanel", "RuredAdventuresInfoPanel"}); }

    static RuredAdventuresLeaderboardPanel& Ranking() { return PanelOf<RuredAdventuresLeaderboardPanel>(); }
};

TEST_F(RankingPanelTest, OnlyRowsInSightExistAndThePlayersOwnIsAlwaysSeen) {
    ShowRanking("Frisbees", 30);
    Frame(30);
    // Collects the places of the active cells only. They are sorted because the order of the cells
    // in the scene need not be that of the places, and front() and back() below rely on it.
    const auto rows = [] {
        std::vector<int> places;
        for (const auto* cell : Ranking().Object().GetAllInChildren<RuredAdventuresCell>())
            if (cell->Object().ActiveInHierarchy()) places.push_back(cell->Position());
        std::ranges::sort(places);
        return places;
    };
    const std::vector<int> middle = rows();
    EXPECT_LT(middle.size(), 9u);
    EXPECT_TRUE(std::ranges::count(middle, 29) && std::ranges::count(middle, 30) && std::ranges::count(middle, 31));

    // 1 is the upper end of the list and 0 the lower. Place 30 is now far out of sight, yet it
    // must still be the last one found.
    Ranking().Object().GetInChildren<ScrollView>()->SetVerticalPosition(1);
    Frame();
    const std::vector<int> top = rows();
    EXPECT_EQ(top.front(), 1);
    EXPECT_EQ(top.back(), 30) << "it sticks to the lower edge";
    EXPECT_EQ(Object("OwnRow/PlayerName").Get<Label>()->Text(), "Cat Friend");
    Texts::SetLanguage(Language::German);
    EXPECT_EQ(RuredAdventuresManager::Instance()->PlayerName(), "Katzenfan");
    // The language is shared by the whole program, so it is set back for whatever runs next.
    Texts::SetLanguage(Language::English);

    Ranking().Hide();
    Frame(60);
    EXPECT_TRUE(rows().empty());
}

TEST_F(RankingPanelTest, TheListFollowsThePlayerUntilHeScrolls) {
    ShowRanking("Frisbees", 30);
    Frame(60);
    ScrollView& list = *Ranking().Object().GetInChildren<ScrollView>();
    // Acts like a new answer from the server: it stores another ranking, fills the panel again and
    // tells where the list stands two frames later.
    const auto seenAfterAnswer = [&](int own) {
        Rank(50, own);
        Ranking().PopulateItemsUsingEvent();
        Frame(2);
        return list.VerticalPosition();
    };
    // The first variable is complete before the second one starts, so `before` is read while the
    // player is still at place 30. Going up to 20 and then to 10 must raise the position each
    // time.
    const float before = list.VerticalPosition(), higher = seenAfterAnswer(20);
    EXPECT_GT(higher, before);
    EXPECT_GT(seenAfterAnswer(10), higher);
    // Stands for the player's own scrolling. From here on a new place must leave the list where it
    // is.
    list.SetVerticalPosition(0.25f);
    EXPECT_NEAR(seenAfterAnswer(20), 0.25f, 0.01f) << "he looks for somebody else";
}

TEST_F(RankingPanelTest, ListAndRowGlideToANewPlaceTogetherUntilThePlayerScrolls) {
    ShowRanking("Frisbees", 30);
    Frame(60);
    // Hiding and showing again without a new ranking must not replay the glide, which the first
    // watch checks.
    Ranking().Hide();
    Frame(60);
    Ranking().ShowWithAdventureEvent(RuredAdventuresManager::CurrentChallenge());
    Frame(2);
    Box &list = *Object("Window/Content").Get<Box>(), &row = *Object("OwnRow").Get<Box>();
    // Two heights share one vector here: x is that of the list and y that of the player's row.
    Vector2 last(list.Position().y, row.Position().y);
    const Vector2 before = last;
    // How far both move in so many frames, and the most in one.
    const auto watch = [&](int frames) {
        Vector2 most(0);
        // `last` outlives each call, so a jump made between two calls counts in the first frame of
        // the next one.
        while (frames-- > 0) {
            Frame();
            const Vector2 now(list.Position().y, row.Position().y);
            most = glm::max(most, glm::abs(now - last));
            last = now;
        }
        return most;
    };
    EXPECT_EQ(watch(30), Vector2(0)) << "he has seen that climb";
    for (const int own : {23, 40, 2, 49}) {
        Rank(50, own);
        Ranking().PopulateItemsUsingEvent();
        // The order of the three matters: `start` copies `last` before watch moves it on, and
        // `way` is taken afterwards.
        const Vector2 start = last, most = watch(90), way = glm::abs(last - start);
        EXPECT_GT(way.x, 500) << own;
        // No single frame may cover a fifteenth of the way: if the list travels 600, each frame
        // stays below 40. The row may hardly move at all, so its limit is never less than 1.
        EXPECT_LT(most.x, way.x / 15) << own;
        EXPECT_LE(most.y, std::max(way.y / 15, 1.f)) << own;
    }
    // Back at place 30, list and row must stand exactly where they began, so no error adds up over
    // the climbs.
    Rank(50, 30);
    Ranking().PopulateItemsUsingEvent();
    watch(90);
    EXPECT_EQ(last, before);

    Rank(50, 10);
    Ranking().PopulateItemsUsingEvent();
    // Other glides get 90 frames; this one gets 20, so that the scrolling below comes in the
    // middle of it.
    watch(20);
    const float own = list.Position().y - 40;
    // Turns a distance from the top into a scroll position: a distance of 0 gives 1, and one of
    // the full height less 520 gives 0. The list is thereby moved by 40 from where the glide had
    // brought it.
    list.Object().GetInParents<ScrollView>()->SetVerticalPosition(1 - own / (list.Size().y - 520));
    // Read after the scrolling, so that only what moves the list later can break the comparison.
    const float scrolled = list.Position().y;
    const Vector2 most = watch(60);
    EXPECT_EQ(list.Position().y, scrolled);
    EXPECT_LT(most.y, 60) << "it goes to its edge softly";
    EXPECT_EQ(row.Position().y, -6);
}

TEST_F(RankingPanelTest, WhoIsAloneSeesHisRowAndWhoIsMissingTheFirstOne) {
    // First the player alone in the table, then a table of three without him, where the first row
    // must come from the list itself.
    for (const auto& [places, own, row, ribbons] : {std::tuple(1, 1, "OwnRow", "10"), {3, 0, "Window/Content", "60"}}) {
        PlayAWeek("Socks");
        Rank(places, own);
        Ranking().ShowWithAdventureEvent(RuredAdventuresManager::CurrentChallenge());
        Frame(90);
        const auto* first = Object(row).GetInChildren<RuredAdventuresCell>();
        ASSERT_TRUE(first) << places;
        EXPECT_EQ(first->Position(), 1);
        EXPECT_EQ(first->Object().Get<Group>()->Opacity(), 1);
        EXPECT_THAT(PartOf(first->Object(), "Ribbons").Get<Label>()->Text(), testing::EndsWith(ribbons));
        Ranking().Hide();
        Frame(60);
    }
}

TEST_F(RankingPanelTest, OnlyThePlayersOwnDiveWearsHisHat) {
    Templates::Make("managers/SpriteManager");
    PlayAWeek("Socks");
    PlayerKitties::Instance()->Dive()->hatId = "HAT0003";
    Rank(3, 1);
    Ranking().ShowWithAdventureEvent(RuredAdventuresManager::CurrentChallenge());
    Frame(30);
    // A place without a row gives an empty name here, so a missing row fails the comparison
    // instead of stopping the test.
    std::map<int, std::string> faces;
    for (const auto* row : Ranking().Object().GetAllInChildren<RuredAdventuresCell>())
        faces[row->Position()] = PartOf(row->Object(), "ProfileImage").Get<Image>()->Shown()->Name();
    EXPECT_EQ(faces[1], "Kitties/Thumbs/S0000-thumb with HAT0003");
    EXPECT_EQ(faces[2], "Kitties/Thumbs/S0000-thumb");
}

TEST_F(RankingPanelTest, TellsWhenTheNextOneBegins) {
    // The week begins in 150.5 minutes. The spare half minute keeps the text at 2h 30m although a
    // little time passes before it is read.
    ShowInfo("Toys", TimeSpan::FromMinutes(-150.5));
    Frame();
    const auto words = [&] {
        return Object("RuredAdventuresInfoPanel/Frame/Content/Description").Get<Label>()->Text();
    };
    EXPECT_THAT(words(), testing::EndsWith("2h 30m!"));

    // The phone lies on the table.
    const auto letPass = [&](double hours) {
        Time::SetUtc(Time::UtcNow() + TimeSpan::FromHours(hours));
        Frame(2);
    };
    // 89.5 to 90.5 minutes would be too close without that half minute; after one hour 90.5 are
    // left, shown as 1h 30m. Two more hours pass the start, and another 100 pass the end at 62.5,
    // which closes the panel.
    letPass(1);
    EXPECT_THAT(words(), testing::EndsWith("1h 30m!"));
    letPass(2);
    EXPECT_THAT(words(), testing::StartsWith("This week"));
    letPass(100);
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<RuredAdventuresInfoPanel>());
}

TEST_F(RankingPanelTest, FillsUpWhileAnotherPanelCoversIt) {
    PlayAWeek("Socks");
    Ranking().ShowWithAdventureEvent(RuredAdventuresManager::CurrentChallenge());
    Frame(3);
    EXPECT_TRUE(Object("Screen/Empty").ActiveInHierarchy());
    RuredAdventuresManager::Instance()->IntroduceEvent(true);
    Frame(3);
    ASSERT_FALSE(Ranking().Object().ActiveInHierarchy());
    // The ranking arrives while its panel is covered and nobody calls PopulateItemsUsingEvent, so
    // the panel has to notice it by itself once it is seen again.
    Rank(50, 4);
    PanelManager::Instance()->HidePanel<RuredAdventuresInfoPanel>();
    Frame(60);
    EXPECT_TRUE(Object("OwnRow").ActiveInHierarchy());
    EXPECT_FALSE(Object("Screen/Empty").ActiveSelf());
}

}  // namespace game
