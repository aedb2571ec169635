#pragma once
// The player is to reach a level: so many more than he has when he is asked. At the highest level it is done at once.

#include "game/quests/RuredQuestFactory.h"

namespace game {

class LevelUpQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "LevelUpQuestFactory";

    class LevelUpQuest;

    BOOST_DESCRIBE_CLASS(LevelUpQuestFactory, (RuredQuestFactory), (), (), (levelsAhead))

protected:
    std::array<int, 2> CountAt(int level) const override;

private:
    int levelsAhead = 1;
};

class LevelUpQuestFactory::LevelUpQuest : public RuredQuest {
public:
    static constexpr auto typeName = "LevelUpQuestFactory+LevelUpQuest, Whiskerholm";

    void Configure(const LevelUpQuestFactory& factory);

    float Progress() const override;
    std::string QuestName() const override { return ClassQuestName("LevelUpQuest"); }
    std::string QuestHelperInfo() const override { return ClassQuestHelperInfo("LevelUpQuest"); }
    std::vector<std::string> GetConditionalStrings() const override { return {}; }
    std::string Sign() const override { return "Star"; }

    BOOST_DESCRIBE_CLASS(LevelUpQuest, (RuredQuest), (), (), ())

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override;
    void Subscribe() override;
};

}  // namespace game
