#pragma once
// Quests of the story, which are rows of content/quests/introduction.json. They take the place of quick ones. Steps
// inherit these and call them by their names.

#include <string>

namespace game {

class RuredQuestFactory;

class MomentQuests {
public:
    // None for an unknown name.
    static RuredQuestFactory* FindStoryQuest(const std::string& name);
    static void StartStoryQuest(const std::string& name);
    // Whether the quick quest of now is one that the factory takes for its own.
    static bool QuestAlreadyActive(const RuredQuestFactory* factory);
};

}  // namespace game
