/*
 * Plays a player's days by moving the clock and prints who asks for what. Live goes through days,
 * visits and half minutes. In each half minute Play runs the game, closes the panels and lets See
 * look at both places, where a new quest is written down and, after a while, completed. Write also
 * keeps the faces, chapters and latest quick quests, from which the faults come that are printed
 * at the end.
 */
#include "tests/game/quests/QuestDiary.h"

#include <iostream>

#include "game/house/dialogue/CharacterManager.h"
#include "game/quests/PhotoEvents.h"
#include "game/quests/QuestStories.h"
#include "game/quests/stories/StoryChainController.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/quests/QuestsFixture.h"

namespace game {

using namespace engine;

namespace {

struct DiaryHouse : QuestsFixture {
    DiaryHouse() {
        WaitUntilIdle();
        photoEvents->canTakePhotos = [] { return true; };
        *RuredQuestManager::silenced = false;
        const CatRecord felix = MoveIn("Felix");
        felix->personalities = "Curious";
        felix->interests = "Boxes";
    }
    // GoogleTest leaves this pure virtual; the empty body allows the fixture to be made outside a
    // test.
    void TestBody() override {}

    void Live(int days) {
        // Starts at the next midnight, so the first visit at 9:00 lies ahead and the clock isn't
        // turned back.
        const DateTime midnight = Time::UtcNow().StartOfDay() + TimeSpan::FromDays(1);
        for (day = 0; day < days; ++day) {
            std::cout << "\nDay " << day + 1 << ", level " << PlayerLevel::Now() << '\n';
            seenBefore = std::exchange(seen, {});
            for (const int hour : {9, 14, 20}) {
                std::cout << "  " << hour << ":00\n";
                for (int halfMinute = 0; halfMinute < 20; ++halfMinute) {
                    Time::SetUtc(midnight + TimeSpan::FromDays(day) + TimeSpan::FromHours(hour) +
                                 TimeSpan::FromMinutes(halfMinute / 2.0));
                    Play();
                }
            }
            // Compares with the day before only: a face that was away for one day counts as new
            // again.
            const bool isNew = std::ranges::any_of(seen, [&](auto& face) { return !seenBefore.contains(face); });
            if (!isNew) faults += "Day " + std::to_string(day + 1) + " has no new chapter and no other face.\n";
        }
        std::cout << '\n' << (faults.empty() ? "Nothing comes again too soon.\n" : faults);
    }

    // Half a minute.
    void Play() {
        Frame(2, 0.1);
        // Goes through a copy, as hiding a panel may change the list of active ones.
        for (const Ref<Panel>& panel : std::vector(PanelManager::Instance()->ActivePanels()))
            if (panel) panel->Hide();
        for (const int64_t place : {0, 1}) See(place);
        // A level takes some minutes at first, and an hour in the end.
        played += 0.5f;
        const int level = PlayerLevel::Now();
        // Level 1 takes 3.7 minutes, reached at the eighth half minute; level 20 takes 17.
        if (played < 3 + 0.7f * static_cast<float>(level) || level >= PlayerLevel::Instance()->MaxLevel()) return;
        played = 0;
        Reach(level + 1);
    }

    void See(int64_t place) {
        RuredQuest* quest = Manager().GetQuest(place);
        if (!quest) return;
        if (std::exchange(current[place], quest) != quest) {
            age[place] = 0;
            Write(*quest);
        }
        const int halfMinutes = place == 0 ? 3 : 8;
        // The third look completes a quest in place 0, the eighth one in place 1.
        if (++age[place] < halfMinutes) return;
        // Copied before the quest is completed, after which it isn't touched any more.
        const std::string thanks =
            quest->Tier().reward.rewardDialogue.HasText() ? quest->Tier().reward.rewardDialogue.Text() : "";
        if (!thanks.empty()) std::cout << "        \"" << thanks << "\"\n";
        quest->SetForceComplete(true);
        Quests().CompleteQuest(place);
        // Forgotten at once, so that a next quest at the same address is still taken for a new
        // one.
        current[place] = nullptr;
    }

    void Write(const RuredQuest& quest) {
        const std::string& name = quest.QuestFactoryID();
        const bool isQuick = quest.QuestClass() == RuredQuest::QuestClasses::Quick;
        std::string who = isQuick ? "Dive" : quest.QuestGiver().identifier;
        if (const CatRecord cat = PlayerKitties::GetCustomRuredAttributes(who)) who = cat->Name();
        if (QuestStories::IsChapter(&quest)) {
            const StoryChainController& stories = *StoryChainController::Instance();
            std::cout << "    * " << stories.ActiveChainDisplayName() << ", chapter " << stories.CurrentStage() + 1
                      << '\n';
            for (const auto& page :
                 stories.ActiveChain()->StoryLinks()[static_cast<size_t>(stories.CurrentStage())].dialogue)
                std::cout << "        \"" << page.Text() << "\"\n";
        }
        std::cout << "    " << who << ": " << quest.RequirementString() << '\n';
        // A chapter counts by its quest, so a story that goes on is news even from the same
        // person.
        if (!isQuick) seen.insert(QuestStories::IsChapter(&quest) ? name : who);
        if (!isQuick) return;
        // Holds the last three names: A B C A is a fault, A B C D A is not.
        if (std::ranges::find(lastQuick, name) != lastQuick.end()) faults += name + " comes again too soon.\n";
        lastQuick.push_back(name);
        if (lastQuick.size() > 3) lastQuick.erase(lastQuick.begin());
    }

    int day = 0;
    float played = 0;
    std::map<int64_t, const RuredQuest*> current;
    std::map<int64_t, int> age;
    std::set<std::string> seen, seenBefore;  // faces and chapters
    std::vector<std::string> lastQuick;
    std::string faults;
};

}  // namespace

void PrintQuestDiary(int days) {
    // Swallows the log, which would otherwise stand between the lines of the diary.
    const Log::Listener before = Log::Redirect([](Log::Level, std::string_view) {});
    DiaryHouse().Live(days);
    Log::Redirect(before);
}

}  // namespace game
