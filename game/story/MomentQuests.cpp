/*
 * Finds the factory of a story quest by its exact id, starts a quest from it, and tells whether
 * the quest at index 0 came from a given factory.
 */
#include "game/story/MomentQuests.h"

#include "game/quests/RuredQuestManager.h"

namespace game {

RuredQuestFactory* MomentQuests::FindStoryQuest(const std::string& name) {
    if (RuredQuestManager::InstanceIsNull()) return nullptr;
    return RuredQuestManager::Instance()->FindQuestFactory(
        [&](const RuredQuestFactory& factory) { return factory.QuestFactoryID() == name; });
}

void MomentQuests::StartStoryQuest(const std::string& name) {
    RuredQuestFactory* factory = FindStoryQuest(name);
    std::shared_ptr<RuredQuest> quest = factory ? factory->GenerateQuest() : nullptr;
    // A quest exists only if FindStoryQuest found the manager, so Instance() needs no further
    // check. An unknown name, or a factory that yields nothing, starts no quest.
    if (quest) RuredQuestManager::Instance()->Quests().StartQuest(std::move(quest), 0);
}

bool MomentQuests::QuestAlreadyActive(const RuredQuestFactory* factory) {
    const RuredQuest* quest = factory ? RuredQuestManager::Instance()->GetQuest(0) : nullptr;
    return quest && factory->IsQuestFromFactory(quest);
}

}  // namespace game
