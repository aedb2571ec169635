// Which season is on, what it gives, and what opens and closes with it.

#include "game/events/seasons/SpecialEvent.h"

#include <gmock/gmock.h>

#include "engine/data/ReadValue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/HatReward.h"
#include "game/events/seasons/SpecialEventAvailabilityItem.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/events/seasons/SpecialEventTheme.h"
#include "game/events/seasons/ThemeUIGroup.h"
#include "game/exploration/map/MapFeatures.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

class SpecialEventTest : public HouseFixture {
protected:
    // The house alone is entered here and the manager is added by hand. Level 6 is the lowest at
    // which seasons may start, as the last test shows.
    SpecialEventTest() {
        EnterHouse();
        SceneObject::Create("Events").Add<SpecialEventManager>();
        PlayerLevel::Instance()->Level() = 6;
    }
    // Moves the clock and leaves it there, so what is asked after a call is asked on that date. An
    // empty string means that no season is on.
    static std::string EventAt(const DateTime& date) {
        Time::SetUtc(date);
        const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
        return event ? event->Name() : "";
    }
    // Find is dereferenced unchecked, so the name has to be one that it knows. Names of later
    // years, such as Halloween2030, are known too.
    static SpecialEvent& Event(std::string_view name) { return *SpecialEvent::Find(name); }
    static SpecialEventManager& Manager() { return *SpecialEventManager::Instance(); }
};

TEST_F(SpecialEventTest, ComesAtTheSameTimeOfEachYear) {
    // The end is a moment and belongs to the season: midnight at the start of 26 April is still
    // Easter, one second later it is over. In the same way Christmas includes the first moment of
    // 31 December.
    const std::pair<DateTime, std::string> days[] = {
        {{2026, 3, 21, 23, 59, 59}, ""},   {{2026, 3, 22}, "Easter"},
        {{2026, 4, 26}, "Easter"},         {{2026, 4, 26, 0, 0, 1}, ""},
        {{2026, 10, 31}, "Halloween2018"}, {{2026, 12, 24}, "Christmas"},
        {{2026, 12, 31}, "Christmas"},     {{2027, 1, 1}, ""},
    };
    for (const auto& [date, name] : days) EXPECT_EQ(EventAt(date), name) << date.Text();
    // Who has been through it sees no second one before the next year.
    Event("Easter").Complete();
    EXPECT_EQ(EventAt({2026, 4, 1}), "");
    // The clock still stands at 1 April. Completing Easter hides it as the current season, but its
    // category stays active because that depends on the date.
    EXPECT_TRUE(Manager().IsEventActive(EventCategory::Easter));
    // Later occurrences get the year added to their name. The 2018 in Halloween2018 says nothing
    // about the date, since that is the one found in October 2026.
    EXPECT_EQ(EventAt({2027, 4, 1}), "Easter2027");
    EXPECT_EQ(EventAt({2030, 10, 20}), "Halloween2030");
    EXPECT_EQ(Event("Halloween2030").Title(), Event("Halloween2018").Title());
}

TEST_F(SpecialEventTest, BeginsAnewEachYear) {
    const auto begin = [](const std::string& event) {
        CVPlayerPrefs::SetBool(SpecialEventManager::GenerateSpecialEventStoryMomentKey(&Event(event)), true);
    };
    begin("Christmas");
    // Nobody has played since. Last year's is to be summed up before this year's.
    EXPECT_EQ(EventAt({2027, 12, 10}), "Christmas2027");
    // Each year has a key of its own, so last year's beginning doesn't count for Christmas2027.
    EXPECT_FALSE(SpecialEventManager::CurrentSpecialEventStarted());
    EXPECT_EQ(SpecialEventManager::GetPendingSpecialEvent(), &Event("Christmas"));
    Event("Christmas").Complete();
    // A clock that was a year ahead has begun one too early. It is no event of this year's, and none to sum up.
    begin("Halloween2028");
    begin("Christmas2027");
    // Pending is what has begun and isn't complete, so it may still be running, as Christmas2027
    // is on this date. Halloween2028 has begun by its key but lies ahead, and is passed over.
    EXPECT_EQ(SpecialEventManager::GetPendingSpecialEvent(), &Event("Christmas2027"));
    EXPECT_EQ(EventAt({2028, 1, 10}), "");
    // After the new year no season is on, yet the unfinished one is still found.
    EXPECT_EQ(SpecialEventManager::GetPendingSpecialEvent(), &Event("Christmas2027"));
}

TEST_F(SpecialEventTest, FollowsTheDatesOfTheBackEnd) {
    SpecialEvent& halloween = Event("Halloween2018");
    Time::SetUtc({2026, 10, 20});
    // The dates come as month, day, year: this is 5 November at noon. A date that isn't sent keeps
    // its built-in value, so the start stays at 15 October.
    halloween.UpdateWithServerDates({{{"Halloween2018_EventEndDate", "11/05/2026 12:00:00"}}});
    EXPECT_EQ(halloween.StartDate(), DateTime(2026, 10, 15));
    EXPECT_EQ(halloween.EndDate(), DateTime(2026, 11, 5, 12));
    // Text that can't be read brings back the built-in end of 2 November, not the 5 November sent
    // before.
    halloween.UpdateWithServerDates({{{"Halloween2018_EventEndDate", "soon"}}});
    EXPECT_EQ(halloween.EndDate(), DateTime(2026, 11, 2));
    EXPECT_EQ(Manager().GetSpecialEventEndDateTimeFromServer(&halloween), std::nullopt);
    // The new start of 10 November lies behind the end of 2 November. Such a season must not
    // stretch over the winter into the next year.
    halloween.UpdateWithServerDates({{{"Halloween2018_EventStartDate", "11/10/2026"}}});
    EXPECT_EQ(EventAt({2027, 2, 1}), "") << "a season that begins behind its end takes no year";
    // Into the new year.
    Event("Christmas").UpdateWithServerDates({{{"Christmas_EventEndDate", "01/06/2027"}}});
    EXPECT_EQ(EventAt({2026, 12, 31, 12}), "Christmas");
    // The season keeps the name of the year in which it began, although its end lies in the next
    // one.
    EXPECT_EQ(EventAt({2027, 1, 5}), "Christmas");
    EXPECT_EQ(EventAt({2027, 1, 7}), "");
    // Without a year the end applies to each occurrence. As 6 January comes before the start in
    // the calendar, it is taken from the following year.
    Event("Christmas").UpdateWithServerDates({{{"Christmas_EventEndDate", "01/06"}}});
    EXPECT_EQ(EventAt({2026, 12, 10}), "Christmas");
    EXPECT_EQ(EventAt({2027, 1, 5}), "Christmas");
    EXPECT_EQ(EventAt({2027, 12, 10}), "Christmas2027");
}

TEST_F(SpecialEventTest, OpensWindowsAroundIt) {
    using Window = SpecialEventAvailabilityItem;
    using Type = AvailabilityItem::AvailabilityType;
    using When = Window::Suffix;
    // The windows are asked about dates that are passed in. The clock stays in June, outside all
    // of them.
    Time::SetUtc({2026, 6, 1});
    const DateTime before(2026, 10, 1), start(2026, 10, 15), during(2026, 10, 20), end(2026, 11, 2), after(2026, 11, 3);
    const SpecialEventSelector halloween(EventCategory::None, "Halloween2018"), eachHalloween(EventCategory::Halloween),
        summer(EventCategory::Summer);
    // Boundaries belong to both sides: Before still includes the start, and After already includes
    // the end. EndDateOnly ignores where a window opens, so Before with it lasts until 2 November
    // and closes on the 3rd. For a whole category the rules are stricter: EndDateOnly is closed
    // before the start as well, and After is never open. Summer has no dates to be open at.
    const struct {
        Type type;
        When when;
        SpecialEventSelector event;
        std::vector<DateTime> open, closed;
    } cases[] = {
        {Type::LimitedTimeOnly, When::During, halloween, {start, during, end}, {before, after}},
        {Type::LimitedTimeOnly, When::Before, halloween, {before, start}, {during, after}},
        {Type::LimitedTimeOnly, When::After, halloween, {end, after}, {before, during}},
        {Type::EndDateOnly, When::Before, halloween, {before, during, end}, {after}},
        {Type::StartDateOnly, When::During, halloween, {start, after}, {before}},
        {Type::Always, When::After, halloween, {before, during, after}, {}},
        {Type::Never, When::During, halloween, {}, {before, during, after}},
        {Type::EndDateOnly, When::During, eachHalloween, {start, end}, {before, after}},
        {Type::LimitedTimeOnly, When::After, eachHalloween, {}, {before, after}},
        {Type::LimitedTimeOnly, When::During, summer, {}, {before, during}},
    };
    // The loop variable refers into the array, so the difference of the addresses in the messages
    // is the number of the failing row.
    for (const auto& each : cases) {
        const Window window(each.type, each.when, each.event);
        for (const DateTime& date : each.open)
            EXPECT_TRUE(window.IsAvailableAt(date)) << &each - cases << " at " << date.Text();
        for (const DateTime& date : each.closed)
            EXPECT_FALSE(window.IsAvailableAt(date)) << &each - cases << " at " << date.Text();
    }
}

TEST_F(SpecialEventTest, ShowsOnlyWhatFitsItBest) {
    SceneObject& all = SceneObject::Create("All");
    SceneObject& one = SceneObject::Create("One");
    ThemeUIGroup::List groups;
    ReferenceScope scope(all);
    ReadValue(Json::parse(R"([{"specialEventSelector": {"eventCategory": "Christmas"}, "eventUI": ["All"]},
                              {"specialEventSelector": {"oneTimeSpecialEvent": "Christmas"}, "eventUI": ["One"]}])"),
              groups, engine::Place("groups"));
    // Both groups fit Christmas, one by its category and one by its name. The name is the closer
    // fit, so the general group is hidden.
    ThemeUIGroup::UpdateThemeUI(groups, &Event("Christmas"));
    EXPECT_FALSE(all.ActiveSelf());
    EXPECT_TRUE(one.ActiveSelf());
    // With the closer group gone, the one for the category has to step in again.
    groups.pop_back();
    ThemeUIGroup::UpdateThemeUI(groups, &Event("Christmas"));
    EXPECT_TRUE(all.ActiveSelf());
    // Another season and no season at all must both hide it. The cast gives the two entries of the
    // list a common type.
    for (const SpecialEvent* other : {&Event("Easter"), static_cast<SpecialEvent*>(nullptr)}) {
        ThemeUIGroup::UpdateThemeUI(groups, other);
        EXPECT_FALSE(all.ActiveSelf());
    }
    // A misspelt season must fail while the content is read. Otherwise its group would quietly
    // never appear.
    EXPECT_THROW(ReadValue(Json::parse(R"([{"specialEventSelector": {"oneTimeSpecialEvent": "Xmas"}}])"), groups,
                           engine::Place("groups")),
                 ContentError);
}

TEST_F(SpecialEventTest, EachHasItsSignOnTheButtonOfTheMap) {
    SceneObject& screen = SceneObject::Create("Screen");
    screen.Add<Canvas>();
    const SceneObject& badge = Templates::Make("widgets/SeasonBadge", &screen);
    // A frame has to pass before counting, so that the badge can follow the date that was just
    // set.
    const auto signs = [&] {
        Frame();
        return std::ranges::count_if(badge.Children(), [](const SceneObject* sign) { return sign->ActiveSelf(); });
    };
    for (const DateTime& date : {DateTime(2026, 10, 20), DateTime(2026, 12, 20), DateTime(2026, 4, 1)}) {
        const std::string season = EventAt(date);
        EXPECT_EQ(signs(), 1) << season;
    }
    Time::SetUtc({2026, 7, 1});
    EXPECT_EQ(signs(), 0);
}

TEST_F(SpecialEventTest, GivesWhatBelongsToIt) {
    Time::SetUtc({2026, 10, 20});
    const SpecialEvent& halloween = Event("Halloween2018");
    using Kind = PlayerReward::Reward;
    EXPECT_EQ(halloween.GetRewardsOfType(Kind::Furniture).size(), 4u);
    // A purchase may give everything the season has, exploration none of it.
    EXPECT_EQ(halloween.GetRewardsForGiver(RewardGiverType::Purchase, nullptr), halloween.PlayerRewards());
    EXPECT_TRUE(halloween.GetRewardsForGiver(RewardGiverType::Exploration, nullptr).empty());
    EXPECT_TRUE(halloween.GetForcedRewards(nullptr, true).empty());

    // On 20 October the witch's hat yields a reward, while the cat of Christmas yields none. The
    // event of a reward is still found, whichever season is on.
    const SpecialEventReward* witch = halloween.GetRewardsOfType(Kind::Hat).front();
    EXPECT_EQ(witch->CandyAmount(), 200);
    EXPECT_NE(SpecialEventManager::GenerateHatReward(witch), nullptr);
    const SpecialEventReward* snowy = Event("Christmas").GetRewardsOfType(Kind::Cat).front();
    EXPECT_EQ(SpecialEventManager::GenerateCatReward(snowy), nullptr);
    EXPECT_EQ(Manager().GetEventForGiver(snowy), &Event("Christmas"));

    // Reads a reward the way the content writes it and applies it at once, so reading and paying
    // are tested together.
    const auto give = [](const char* text) {
        SpecialEventReward reward;
        ReadValue(Json::parse(text), reward, engine::Place("reward"));
        reward.ApplyReward();
    };
    PlayerLevel& level = *PlayerLevel::Instance();
    // The doubler must touch experience alone: 5 become 10, while 70 coins stay 70.
    level.HasXPDoubler = true;
    const int coins = PlayerCurrency::Instance()->Coins(), xp = level.XP();
    give(R"({"eventReward": {"type": "Coins", "amount": 70, "source": "Event"}})");
    give(R"({"eventReward": {"type": "XP", "amount": 5, "source": "Event"}})");
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins + 70);
    EXPECT_EQ(level.XP(), xp + 10);
}

TEST_F(SpecialEventTest, WaitsForThePlayersLevelAndForWhatTheHouseStillIntroduces) {
    Time::SetUtc({2026, 10, 20});
    // Stands for a story that has nothing left to tell, so that only the level and the house hold
    // the season back.
    const auto introduced = [](SpecialEvent&) { return true; };
    PlayerLevel::Instance()->Level() = 5;
    EXPECT_FALSE(Manager().CheckEvents(introduced, {}));
    EXPECT_FALSE(SpecialEventManager::CurrentSpecialEventStarted());
    EXPECT_FALSE(SpecialEventManager::CanShowSpecialEventCurrency() || mapFeatures->showsEvent());
    PlayerLevel::Instance()->Level() = 6;
    // The level is enough now, but an unfinished lucky spin still blocks the season. Clearing the
    // question afterwards removes that obstacle.
    storyQuestions->hasCompletedLuckySpin = [] { return false; };
    EXPECT_FALSE(Manager().CheckEvents(introduced, {}) || Manager().CanShowSpecialEvents());
    storyQuestions->hasCompletedLuckySpin = nullptr;
    // The story takes its time.
    *SpecialEventManager::storyIntroducesEvents = true;
    // True means that the introduction is under way, and not that the season has started. The map
    // already shows the event but leads nowhere.
    EXPECT_TRUE(Manager().CheckEvents(introduced, {}));
    EXPECT_FALSE(SpecialEventManager::CurrentSpecialEventStarted());
    EXPECT_TRUE(mapFeatures->showsEvent() && !mapFeatures->leadsToEvent()) << "a tap would do nothing yet";
    *SpecialEventManager::storyIntroducesEvents = false;
    // With the introduction over the same call returns false, and it is this call that starts the
    // season. The map can lead there from now on.
    EXPECT_FALSE(Manager().CheckEvents(introduced, {}));
    EXPECT_TRUE(SpecialEventManager::CurrentSpecialEventStarted());
    EXPECT_TRUE(mapFeatures->leadsToEvent());
    EXPECT_EQ(SpecialEventManager::GetCurrencyName(SpecialEventManager::CurrentSpecialEvent()), "Candy");
}

}  // namespace game
