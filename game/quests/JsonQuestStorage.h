#pragma once
// Keeps the active quests as one text among the player's values. Each names its kind, which has
// joined the Subclasses of IQuest.

#include <string>

#include "game/quests/QuestSystem.h"

namespace game {

class JsonQuestStorage : public QuestSystem::IStorageAdapter {
public:
    explicit JsonQuestStorage(std::string playerPrefsKey) : playerPrefsKey(std::move(playerPrefsKey)) {}

    void SaveQuests(const QuestSystem::Quests& quests) override;
    // A quest that can't be read is left out. The quest of the day is always a new one.
    QuestSystem::Quests LoadQuests() override;

private:
    const std::string playerPrefsKey;
};

}  // namespace game
