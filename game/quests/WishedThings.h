#pragma once
// Makes sure at the start that there is what a wish is about, and who asks for it. Otherwise nobody could ever fulfil
// it.

#include "game/quests/RuredQuest.h"

namespace game {

class WishedThings {
public:
    // Each fails at the place of its row.
    static void Check(const RuredQuest::RuredQuestCondition& condition, const engine::Place& place,
                      const engine::Json& row);
    static void Check(const RuredQuest::QuestGiverItem& giver, const engine::Place& place, const engine::Json& row);
};

}  // namespace game
