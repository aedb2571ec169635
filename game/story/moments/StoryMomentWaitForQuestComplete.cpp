#include "game/story/moments/StoryMomentWaitForQuestComplete.h"

#include "game/quests/RuredQuestManager.h"

namespace game {

static const bool waitForQuestKnown = StoryMoment::Join<StoryMomentWaitForQuestComplete>();

void StoryMomentWaitForQuestComplete::TriggerMoment() {
    const RuredQuest* quest = RuredQuestManager::Instance()->GetQuest(0);
    if (quest && quest->IsComplete()) Complete();
}

}  // namespace game
