#pragma once
// The player is to give treats: to any cats, or all to the same one.

#include "game/quests/RuredQuestFactory.h"

namespace game {

class RuredController;

class TreatRuredQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "TreatRuredQuestFactory";

    class TreatRuredQuest;

    // A cat that a condition names must be the player's.
    bool CanGenerateQuest(int playerLevel = currentLevel) const override;

    BOOST_DESCRIBE_CLASS(TreatRuredQuestFactory, (RuredQuestFactory), (), (), (completeTreatAnim))

private:
    bool completeTreatAnim = false;  // a treat counts once it is eaten, not as soon as it is given
};

class TreatRuredQuestFactory::TreatRuredQuest : public RuredQuest {
public:
    static constexpr auto typeName = "TreatRuredQuestFactory+TreatRuredQuest, Whiskerholm";

    void Configure(const TreatRuredQuestFactory& factory);

    float Progress() const override { return PartDone(treatsFed); }
    std::string QuestName() const override { return ClassQuestName("TreatRuredQuest"); }
    std::string QuestHelperInfo() const override { return ClassQuestHelperInfo("TreatRuredQuest"); }
    std::vector<std::string> GetConditionalStrings() const override;
    std::string Sign() const override { return "Treats"; }
    void OnQuestLoaded() override;

    BOOST_DESCRIBE_CLASS(TreatRuredQuest, (RuredQuest), (), (), (treatsFed, catID, completeTreatAnim))

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override;
    void Subscribe() override;

private:
    void OnTreat(RuredController& cat);

    int32_t treatsFed = 0;
    std::string catID;  // where earlier versions kept the cat
    bool completeTreatAnim = false;
};

}  // namespace game
