/*
 * Lives through days of play with fixed habits and keeps a record of them: a text to read, a table
 * with a row for each day, and a list of faults. A visit runs in steps of half a minute, and each
 * step lets time pass, reads the wishes at two places and then does one thing. EndDay sums up what
 * the visits left in the house and compares it with the days before. Faults are collected and
 * printed at the end; they do not stop the run.
 */
#include "tests/game/month/Diary.h"

#include <iostream>

#include "game/app/persist/CVPlayerPrefs.h"
#include "game/quests/QuestStories.h"
#include "game/quests/stories/StoryChainController.h"

namespace game {

using namespace engine;

namespace {

std::string Join(const std::ranges::range auto& texts) {
    std::string all;
    for (const std::string& text : texts) all += (all.empty() ? "" : ", ") + text;
    return all;
}

}  // namespace

const std::vector<Habits>& Habits::All() {
    static const std::vector<Habits> all = {{"three visits a day of ten minutes", {9, 14, 20}, 10},
                                            {"one visit a day of five minutes", {20}, 5},
                                            {"the same, but gems are kept", {20}, 5, false}};
    return all;
}

void Diary::Live(int count) {
    // No season is near.
    const DateTime first = DateTime(2026, 4, 28);
    for (int day = 0; day < count; ++day) {
        text += Format("\nDay {0}\n", day + 1);
        // Only the first visit of a day carries the day, counted from zero: with the hours 9, 14
        // and 20 the third day passes 2, -1 and -1.
        for (const int hour : habits.hours)
            Visit(first + TimeSpan::FromDays(day) + TimeSpan::FromHours(hour), hour == habits.hours.front() ? day : -1);
        EndDay(day + 1);
    }
}

void Diary::Visit(DateTime begins, int day) {
    // Lacks start afresh with each visit, so EndDay sees those of the last one. News gathers over
    // the whole day and is cleared there.
    house.lacks.clear();
    house.ComeBack(begins, day);
    // Ten minutes make 20 steps, and from step 10 on he is leaving.
    const int steps = habits.minutes * 2;
    for (int step = 0; step < steps; ++step) {
        const DateTime now = begins + TimeSpan::FromSeconds(30 * step);
        house.Pass(now);
        for (const int64_t place : {0, 1}) Read(place, now);
        house.LetCatsPlay();
        Act(step >= steps / 2);
    }
}

// One thing at a time. Before he goes, he sends cats out.
void Diary::Act(bool isLeaving) {
    if (isLeaving && house.SendCats()) return;
    for (auto& [place, quest] : asked) {
        const int before = Household::Purse().Coins();
        const bool hasActed = quest.wish && wishes.Attend(*quest.wish);
        // What the purse lost is charged to this wish: from 500 down to 380 adds 120. Shopping
        // below is charged to none.
        quest.coins += before - Household::Purse().Coins();
        if (hasActed) return;
    }
    house.Shop();
}

// --- Wishes

void Diary::Read(int64_t place, DateTime now) {
    RuredQuest* wish = Household::Wish(place);
    if (!wish) return;
    Asked& entry = asked[place];
    if (entry.wish.Get() != wish) {
        Write(*wish);
        const std::string deed = DeedOf(*wish);
        // Chapters have an order of their own, and tell of what is done, too.
        const bool isChapter = QuestStories::IsChapter(wish);
        // A finished wish leaves its deed behind in the entry, so the next one at the same place
        // is compared with it. The first wish of all meets an empty deed.
        if (deed == entry.deed && !isChapter) faults.push_back(wish->QuestFactoryID() + " is like the wish before.");
        if (wish->IsComplete() && !isChapter) faults.push_back(wish->QuestFactoryID() + " is done before it is read.");
        entry = {wish, now, 0, deed};
        return;
    }
    const double took = (now - entry.since).TotalDays();
    constexpr double longest = 3;
    if (took > longest && DaysOf(wish->QuestFactoryID(), true) == 1)
        faults.push_back(wish->QuestFactoryID() + " takes longer than three days.");
    if (!wish->IsComplete()) return;
    days.erase(wish->QuestFactoryID());
    text += Format("    done: {0} ({1:0.0} days, {2} coins)\n", wish->RequirementString(), took, entry.coins);
    const DialogueComponent& thanks = wish->Tier().reward.rewardDialogue;
    if (thanks.HasText()) text += "        \"" + thanks.Text() + "\"\n";
    // All that is told of the wish is written before it is completed. The null then makes the next
    // wish count as new and keeps Act away from this one.
    RuredQuestManager::Instance()->Quests().CompleteQuest(place);
    entry.wish = nullptr;
}

void Diary::Write(const RuredQuest& wish) {
    std::string who = wish.QuestClass() == RuredQuest::QuestClasses::Quick ? "Dive" : wish.QuestGiver().identifier;
    if (const CatRecord cat = PlayerKitties::GetCustomRuredAttributes(who)) who = cat->Name();
    if (QuestStories::IsChapter(&wish)) {
        const StoryChainController& stories = *StoryChainController::Instance();
        text += Format("    * {0}, chapter {1}\n", stories.ActiveChainDisplayName(), stories.CurrentStage() + 1);
        for (const auto& page :
             stories.ActiveChain()->StoryLinks()[static_cast<size_t>(stories.CurrentStage())].dialogue)
            text += "        \"" + page.Text() + "\"\n";
    }
    text += "    " + who + ": " + wish.RequirementString() + "\n";
}

// Two photos differ when one needs a sleeping cat, and two pieces of furniture when they are of different kinds.
std::string Diary::DeedOf(const RuredQuest& wish) {
    // The facts come from the saved quests and not from the object, so the wish must already be
    // stored under its slot.
    const Json facts =
        ParseJson(CVPlayerPrefs::GetString("RuredQuestManager_QuestDataJson")).at(std::to_string(wish.QuestSlotID()));
    std::string deed;
    // Members that a wish does not have are skipped, so a type with only requiresEdit set to true
    // gives the type followed by true.
    for (const char* member : {"$type", "furnitureCategory", "requiresSleeping", "requiresEdit"})
        if (facts.contains(member)) deed += facts[member].dump() + " ";
    return deed;
}

// --- The day

void Diary::EndDay(int day) {
    const int level = PlayerLevel::Now(), coins = Household::Purse().Coins(), gems = Household::Purse().Gems();
    const size_t cats = PlayerKitties::Instance()->CatCollection().size(), rooms = Household::Rooms().size();
    const std::string news = Join(house.news), lacks = Join(house.lacks);
    text += Format("  level {0}, {1:n0} coins, {2} gems, {3} cats, {4} rooms\n", level, coins, gems, cats, rooms) +
            "  new: " + news + "\n  lacked: " + lacks + "\n";
    table += Format("| {0} | {1} | {2:n0} | {3} | {4} | {5} | ", day, level, coins, gems, cats, rooms) + news + " | " +
             lacks + " |\n";

    const auto fault = [&](const std::string& what) { faults.push_back(Format("Day {0}: ", day) + what); };
    // Up to day 14 a count of 1 is a fault, later it takes 3. Buying nothing is allowed up to a
    // count of 3, or 7 above level 40.
    if (DaysOf("nothing new", house.news.empty()) >= (day <= 14 ? 1 : 3)) fault("nothing new");
    if (DaysOf("nothing bought", !house.hasBought) > (level > 40 ? 7 : 3)) fault("saves for too long: " + lacks);
    if (!house.Affordable([](auto&) { return true; })) fault("has bought the whole shop");
    constexpr int tooRich = 8;
    // The floor of 5000 keeps the limit from sinking with a cheap room: a price of 3000 allows
    // 40000 coins, one of 12000 allows 96000.
    if (coins > tooRich * std::max(5000, Household::PriceOfNextRoom())) fault("has more coins than there is to buy");
    // Coins are saved for; materials have to come. Who keeps his gems knows what else would bring them.
    std::map<std::string, int> missing;
    // Only what is lacking today is carried over, so a day without the lack starts the count
    // again. A new material gets 0 + 1, and on the third day in a row it reaches 3 and is a fault.
    // A lack listed twice still counts once.
    for (const std::string& lack : house.lacks)
        if (!lack.starts_with("coins") && !lack.starts_with("places")) missing[lack] = missingBefore[lack] + 1;
    for (const auto& [material, since] : missing)
        if (since > 2) fault("waits for " + material);
    missingBefore = missing;
    house.news.clear();
    house.hasBought = false;
}

void PrintDiary(int days) {
    // The log is silenced so that its lines do not mix with the diary, and the former listener is
    // put back at the end.
    const Log::Listener before = Log::Redirect([](Log::Level, std::string_view) {});
    for (const Habits& habits : Habits::All()) {
        Diary diary(habits);
        diary.Live(days);
        std::cout
            << "\n=== " << habits.name << " ===\n"
            << diary.text
            << "\n| day | level | coins | gems | cats | rooms | new | lacked |\n|---|---|---|---|---|---|---|---|\n"
            << diary.table << '\n';
        for (const std::string& fault : diary.faults) std::cout << fault << '\n';
    }
    Log::Redirect(before);
}

}  // namespace game
