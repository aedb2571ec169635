#include "game/story/moments/StoryMomentWaitForQuestComplete.h"

#include "game/quests/RuredQuestManager.h"

namespace game {

static const bool waitForQuestKnown = StoryMoment::Join<StoryMomentWaitForQuestComplete>();

// It may have been done, and even claimed, before this step began. Nothing would tell of it again.
void StoryMomentWaitForQuestComplete::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    RuredQuestManager::Instance()->GetQuest(0) ? TriggerMoment() : Complete();
}

void StoryMomentWaitForQuestComplete::TriggerMoment() {
    const RuredQuest* quest = RuredQuestManager::Instance()->GetQuest(0);
    if (quest && quest->IsComplete()) Complete();
}

}  // namespace game
