#pragma once
// Somebody of the town needs material for a renovation.

#include "game/quests/RuredQuestFactory.h"
#include "game/quests/kinds/DonationQuest.h"

namespace game {

class MaterialItem;

class HardwareRequestQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "HardwareRequestQuestFactory";

    class HardwareRequestQuest;

    // Only after the introduction.
    bool CanGenerateQuest(int playerLevel = currentLevel) const override;

    // Its own words, or else those of an index; see QuestStrings.
    PluralStringTerm GetQuestRequirements(int index) const;

    BOOST_DESCRIBE_CLASS(HardwareRequestQuestFactory, (RuredQuestFactory), (), (), (hardwareQuestStrings))

protected:
    std::vector<PluralStringTerm> Wordings() const override;

private:
    QuestStrings hardwareQuestStrings;  // several ways to ask, in place of its own words
};

class HardwareRequestQuestFactory::HardwareRequestQuest : public DonationQuest {
public:
    static constexpr auto typeName = "HardwareRequestQuestFactory+HardwareRequestQuest, Whiskerholm";

    void Configure(const HardwareRequestQuestFactory& factory);
    // The id of the material that will do.
    std::string HardwareName() const;

    float Progress() const override { return PartDone(donated); }
    std::string QuestName() const override { return ClassQuestName("HardwareRequestQuest"); }
    std::string QuestHelperInfo() const override { return ClassQuestHelperInfo("HardwareRequestQuest"); }
    std::vector<std::string> GetConditionalStrings() const override { return {HardwareName()}; }
    std::string Sign() const override { return "Storage"; }
    void TryDonate() override;

    BOOST_DESCRIBE_CLASS(HardwareRequestQuest, (DonationQuest), (HardwareName), (),
                         (hardwareItem, donated, hardwareQuestStringIndex))

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override;
    bool GenerateRequirementString() override;
    void Subscribe() override;

    bool CanDonate() const override { return Missing() <= 0; }
    std::string WhatIsMissing() const override;
    void Ask(engine::Action<> confirm) const override;
    void Donate() override;

private:
    // Another one in place of what only a newer version of the game knows.
    const MaterialItem* Material() const;
    std::string MaterialText() const;  // "planks"
    int Missing() const;
    void OnHardwareChanged(const MaterialItem* material, int count);

    std::string hardwareItem;
    int32_t donated = 0;
    int32_t hardwareQuestStringIndex = -1;  // of the words that were chosen
};

}  // namespace game
