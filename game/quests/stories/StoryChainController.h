#pragma once
// Tells stories, one at a time: each chapter is the quest of a character, and the next one follows after its time. When
// a story is told, another one begins some hours later.
//
//     StoryChainController::Instance()->StartChain(stories.FindChain("HerbGarden"));

#include "game/app/modules/BetterSingleton.h"
#include "game/app/persist/KeptWait.h"
#include "game/quests/stories/StoryChain.h"

namespace game {

class StoryChainController : public BetterSingleton<StoryChainController> {
public:
    static constexpr int64_t QUEST_ID = 1;  // the place of its quests

    // What is kept of it.
    struct StoryChainRecord {
        std::string storyID;              // of the one that is told; empty for none
        int32_t storyStageProgress = -1;  // its chapter; the first is 0
        std::vector<std::string> completedStories;

        BOOST_DESCRIBE_CLASS(StoryChainRecord, (), (storyID, storyStageProgress, completedStories), (), ())
    };

    // --- The story that is told; none most of the time

    bool StoryChainActive() const { return storyChain; }
    const StoryChain* ActiveChain() const { return storyChain; }
    std::string ActiveChainID() const { return storyChain ? storyChain->ID() : ""; }
    std::string ActiveChainDisplayName() const { return storyChain ? storyChain->DisplayName() : ""; }
    int CurrentStage() const { return progress.storyStageProgress; }
    int TotalStages() const { return storyChain ? storyChain->ChainLength() : 0; }
    bool IsLastLinkActive() const { return storyChain && TotalStages() == CurrentStage() + 1; }
    // It knows how far the player is.
    bool Initialized() const { return initialized; }
    engine::DateTime LastChainDateTime() { return lastChainDateTime.Began(); }

    // --- Telling

    // The next chapter, or the first one of a new story. False when it isn't time for either, or none can be made.
    bool TryStartNextStoryChain();
    // At once. False when there is none, when it was told already, and when its first quest can't be made.
    bool StartChain(const StoryChain* chain);
    // Somebody says what the story has come to.
    void TriggerMessage(engine::Action<> onComplete) const;
    void EndCurrentStory();

    // --- All stories, by the levels from which they are told

    const std::vector<StoryChain>& AllStoryChains() const { return allStoryChains; }
    // None for an unknown id.
    const StoryChain* FindChain(std::string_view id) const;
    bool StoryComplete(const StoryChain* chain) const;
    // As if the player had been told all of it.
    void SilentlyComplete(const StoryChain* chain);
    // The story that gives or wants a piece which only stories have; none for all other furniture.
    const StoryChain* FindChainForFindable(const ShopFurnitureItem& findable) const;

    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(StoryChainController, (), (), (verbose), (ActiveChainID, CurrentStage, Initialized))

protected:
    bool DestroyGameObject() const override { return true; }
    void Initialize() override;

    bool verbose = false;  // tells the log what it does

private:
    void JoinFeatures();
    void JoinDebugMenu();
    void LoadProgress();
    void Save() const;
    void Forget();  // no story is told any more
    void AddCompleted(const StoryChain& chain);

    bool StartNextStage();
    bool StartNewStory();
    engine::Task UnlockStart();
    void OnQuestEnded(int64_t id, IQuest& quest, bool wasComplete);
    bool IsChapter(const RuredQuest& quest) const;
    void Note(std::string_view text) const;

    std::vector<StoryChain> allStoryChains;
    const StoryChain* storyChain = nullptr;
    StoryChainRecord progress;
    bool lockChainStart = false, initialized = false;
    static engine::TimeSpan StoryCooldown();
    KeptWait lastChainDateTime{"StoryChains_LastChainDateTime", StoryCooldown};  // from the last one to the next
};

}  // namespace game
