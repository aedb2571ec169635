#pragma once
// The player does as he likes, until he has reached a certain level. Somebody always has a wish meanwhile, one after
// the other, and the bubble reminds of it.

#include "game/app/persist/ObservablePref.h"
#include "game/story/StoryMoment.h"
#include "game/story/hands/PawManager.h"

namespace game {

class FurnitureItem;
class IQuest;
class LocationItem;
class Panel;
class RuredController;
class RuredQuest;

class StoryMomentFreePlay : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentFreePlay";

    bool IsUIMoment() const override { return false; }
    // A new level.
    void TriggerMoment() override;

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    // Each wish is said, and ticked, for itself. The last one may stay open.
    void SetReminder() override {}
    void SetTick() override {}
    void TriggerComplete() override;

    DialogueComponent introDialogue;               // Dive's first words
    DialogueComponent diminishingReturnsDialogue;  // said when cats play on the same few pieces
    // Rows of content/quests, in the order in which they are asked for.
    std::vector<std::string> questFactoriesForThisFreeplay;
    int continueMinLevel = 0;
    bool clearQuestsOnComplete = false;
    bool lockCatCollectionButton = false;
    std::string roomId;  // where it begins; without one, in the last room
    bool focusOnRoom = true;
    BOOST_DESCRIBE_CLASS(StoryMomentFreePlay, (StoryMoment), (),
                         (introDialogue, diminishingReturnsDialogue, questFactoriesForThisFreeplay, continueMinLevel,
                          clearQuestsOnComplete, lockCatCollectionButton, roomId, focusOnRoom),
                         ())

private:
    void Listen(bool on);
    void BeginToPlay();
    std::string ProgressKey() const { return MomentId() + "_CurrentQuest"; }

    // --- Wishes

    // None once all were asked for.
    RuredQuestFactory* CurrentFactory() const;
    engine::Task AskForNext();
    const RuredQuest* BeginNextWish();  // none when there is no other
    void OnQuestEnded(int64_t id, IQuest& quest, bool wasComplete);
    // Says what there is to do: to hear thanks, as long as somebody has some, or else the wish.
    engine::Task RemindOfReadyQuests();
    void Remind(const std::string& text);

    void OnFurnitureUsed(RuredController& cat, FurnitureItem* item);
    engine::Task AdviseVariety();
    void OnPanelHidden(Panel& panel);
    void OnExplore(const LocationItem& location);

    ObservablePrefInt currentQuest;
    int furnitureUse = 0;
    std::string reminder;  // what was said last
    engine::Ref<TutorialHand> ftuPaw;
    static inline engine::PerRun<bool> knowsShop;
    engine::TaskHandle questChecker;
};

}  // namespace game
