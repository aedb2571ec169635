#pragma once
// Runs the quests: two places, one for Dive's quick ideas and one for what somebody of the town or a cat asks for. An
// empty place fills again after a while. Here quests are claimed, skipped and saved.
//
//     RuredQuestManager::Instance()->ClaimQuest(0, pointer.position);

#include "game/app/modules/BetterSingleton.h"
#include "game/app/persist/KeptWait.h"
#include "game/app/util/Blackboard.h"
#include "game/quests/QuestSystem.h"
#include "game/quests/QuestTypeHistory.h"
#include "game/quests/RuredQuestFactory.h"

namespace game {

class RuredQuestManager : public BetterSingleton<RuredQuestManager> {
    using Vector2 = engine::Vector2;

public:
    using QuestClasses = RuredQuest::QuestClasses;

    // --- The places, which are ids in the registry: 0 for quick quests, and those of the introduction; 1 for those of
    // characters; 2 for that of the day, which nobody asks for yet.

    QuestSystem& Quests() { return *quests; }
    static int64_t GetQuestSlotID(QuestClasses questClass);
    static QuestClasses GetQuestClass(int64_t id);
    // None for a free place.
    RuredQuest* GetQuest(int64_t id) const;

    // Whether quests come by themselves: from a step of the introduction on, or once all of it is over.
    bool PostFtuQuestsEnabled();
    void SetPostFtuQuestsEnabled(bool to) { postFtuQuestsEnabled = to; }
    // Nobody asks for anything by themselves, as in tests of other features.
    static inline engine::PerRun<bool> silenced;

    // A quest that takes its place as soon as that is free and rested. In place of the one that waited; none takes that
    // one back, and returns false.
    bool SetPendingQuest(std::shared_ptr<RuredQuest> quest, int64_t id);
    void ClearPending(int64_t id = QuestSystem::anyId);  // without an id all

    // How long until somebody asks again, as the player reads it. It ends at 0.
    std::string TimeUntilNextQuest(int64_t slot);
    // Whether that time is over.
    bool QuestCooldownExpired(int64_t id);

    // --- How a quest ends

    // The giver says thank you, and the reward flies from a place on the screen, in pixels.
    void ClaimQuest(int64_t id, Vector2 stormLocation, bool claimIfNotComplete = false);
    // For gems. Nothing happens without enough of them.
    void SkipQuest(int64_t id);
    // Asks the player first. What was completed meanwhile is not skipped.
    void AskToSkip(RuredQuest& quest);
    void CancelWithoutSkipping(int64_t id);
    int TotalQuestsCompleted() const { return totalQuestsCompleted; }

    // --- For quests

    void OnQuestDataChanged(bool requireSave = true);
    // Some quest has come further, or is called otherwise now: for those who show them.
    engine::Event<> onQuestsChanged;
    // Its giver has said what there is to do: time to show it.
    engine::Event<int64_t> onQuestIntroduced;
    // Whether its giver is about to do so.
    bool WillIntroduce(int64_t id) const;
    void IntroduceCharacterQuest();
    // Notes of quests for later ones.
    Blackboard<std::string>& QuestBlackboard() { return questBlackboard; }

    // --- Finding quests, also by what they ask for: T may be one of the conditions of RuredQuest

    bool AnyQuestsReadyToClaim() const;
    template <class T>
    std::vector<T*> GetAllActiveQuestsOfType() const {
        std::vector<T*> found;
        for (const QuestSystem::ActiveQuest& active : *quests)
            if (T* quest = dynamic_cast<T*>(active.quest.get())) found.push_back(quest);
        return found;
    }
    template <class T>
    T* GetFirstActiveQuestOfType() const {
        const std::vector<T*> all = GetAllActiveQuestsOfType<T>();
        return all.empty() ? nullptr : all.front();
    }
    // The first that passes, among quick quests and then among those of characters.
    RuredQuestFactory* FindQuestFactory(const std::function<bool(const RuredQuestFactory&)>& isWanted) const;

    // Those that make quests. A test or a story may bring its own.
    RuredQuestFactory::List quickQuests, characterQuests;

    void OnFirstFrame() override { pendingQuests.clear(); }
    void OnFrame() override;
    void OnAppPaused(bool paused) override;

    BOOST_DESCRIBE_CLASS(RuredQuestManager, (), (), (), ())

protected:
    void Initialize() override;

private:
    void JoinDebugMenu();

    // --- Filling places

    bool TryPushQueuedQuest(int64_t id);
    bool StartNewQuestInternal(int64_t id);
    std::vector<RuredQuestFactory*> GetAvailableQuests(QuestClasses questClass) const;
    std::shared_ptr<RuredQuest> GetRandomQuest(std::vector<RuredQuestFactory*> factories);
    // Whether its quest would be of the same kind as the last one that the player had from Dive, or from the others.
    bool IsLikeTheLast(const RuredQuestFactory& factory);

    void OnQuestStarted(int64_t id, IQuest& quest);
    void OnQuestEnded(int64_t id, IQuest& quest, bool wasComplete);
    void SetQuestClassCompletionTimer(QuestClasses questClass);
    static engine::TimeSpan QuickWait();
    static engine::TimeSpan CharacterWait();
    void ClaimInternal(engine::Ref<RuredQuest> quest, Vector2 stormLocation, bool claimIfNotComplete);

    std::unique_ptr<QuestSystem> quests;
    std::map<int64_t, std::shared_ptr<RuredQuest>> pendingQuests;  // one for each place at most

    ObservablePrefBool postFtuQuestsEnabled{"PlayerQuests_PostFtuQuestsEnabled", false};
    ObservablePrefInt totalQuestsCompleted{"PlayerQuests_TotalQuestsCompleted", 0};
    // What is known of the quests that had a place before. Factories are noted by their names.
    struct Past {
        ObservablePrefString last;
        // From the end of the last one until the next. Whoever wishes for something does so at once when the device's
        // clock was turned back.
        KeptWait wait;
        QuestTypeHistory history = {};
    };
    static constexpr KeptWait::Form wishForm{.ahead = KeptWait::Form::IsOver};
    Past quickPast{.last = {"PlayerQuests_LastQuickQuest", ""},
                   .wait = {"PlayerQuests_CompletionQuickQuest", QuickWait, wishForm}};
    Past characterPast{.last = {"PlayerQuests_LastCharacterQuest", ""},
                       .wait = {"PlayerQuests_CompletionCharacterQuest", CharacterWait, wishForm}};
    // None for the introduction, which has an order of its own, and for the day.
    Past* PastOf(QuestClasses questClass);
    ObservablePrefDateTime questDailyCompletionTime{"PlayerQuests_CompletionDailyQuest", {}};

    Blackboard<std::string> questBlackboard;
    bool toggleDailyQuestTimer = true;
    // Until the giver has told what there is to do, however often the game ends before.
    ObservablePrefBool readyToShowCharacterQuest{"PlayerQuests_ReadyToShowCharacterQuest", false};
};

}  // namespace game
