/*
 * Marks one story as complete, drops its quests and then completes itself. If the story is unknown
 * or already complete, it changes nothing and just completes.
 */
#include "game/story/moments/StoryMomentHerbsPhotoFix.h"

#include "game/quests/RuredQuestManager.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/quests/stories/StoryChainController.h"

namespace game {

using namespace engine;

static const bool herbsPhotoFixKnown = StoryMoment::Join<StoryMomentHerbsPhotoFix>();

void StoryMomentHerbsPhotoFix::TriggerMoment() {
    // The moment may be triggered again while the repair still waits for its frame; a second task
    // would complete it twice.
    if (!repairing.Running()) repairing = StartTask(Repair());
}

Task StoryMomentHerbsPhotoFix::Repair() {
    co_await NextFrame();
    StoryChainController& stories = *StoryChainController::Instance();
    const StoryChain* herbs = stories.FindChain(herbStory);
    if (herbs && !stories.StoryComplete(herbs)) {
        stories.SilentlyComplete(herbs);
        RuredQuestManager& quests = *RuredQuestManager::Instance();
        quests.ClearPending();
        quests.Quests().RemoveQuest(StoryChainController::QUEST_ID);
        if (QuestPopupPanel* list = QuestList()) list->PopulateQuests();
    }
    Complete();
}

}  // namespace game
