#include "game/quests/kinds/LevelUpQuestFactory.h"

#include "game/economy/level/PlayerLevel.h"
#include "game/quests/QuestBands.h"

namespace game {

using LevelUpQuest = LevelUpQuestFactory::LevelUpQuest;

static const bool levelQuestsKnown = RuredQuestFactory::Join<LevelUpQuestFactory, LevelUpQuest>();

// What a tier wants is the level itself.
std::array<int, 2> LevelUpQuestFactory::CountAt(int level) const {
    const int wanted = std::min(level + levelsAhead, QuestBands::HighestLevel());
    return {wanted, wanted};
}

void LevelUpQuest::Configure(const LevelUpQuestFactory& factory) {
    numberRequired = tier.DrawCount();
    GenerateRequirementTerm(factory.QuestRequirements());
}

void LevelUpQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    // The term for one has no number: a story's overview shows it, too.
    RuredQuest::GenerateRequirementTerm(term);
    AddKeywordReplacement("{level}", std::to_string(numberRequired));
}

float LevelUpQuest::Progress() const {
    return forceComplete || !PlayerLevel::InstanceIsNull() ? PartDone(PlayerLevel::Now()) : 0;
}

void LevelUpQuest::Subscribe() {
    if (!PlayerLevel::InstanceIsNull()) PlayerLevel::Instance()->Level().AddObserver(this, [this] { DataChanged(); });
}

}  // namespace game
