#pragma once
// Somebody would love to have a piece of the player's furniture.

#include "game/quests/RuredQuestFactory.h"
#include "game/quests/kinds/DonationQuest.h"

namespace game {

class ShopItem;

class FurnitureGiveawayQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "FurnitureGiveawayQuestFactory";

    class FurnitureGiveawayQuest;

    // Only while there is something that the player could buy for it.
    bool CanGenerateQuest(int playerLevel = currentLevel) const override;

    BOOST_DESCRIBE_CLASS(FurnitureGiveawayQuestFactory, (RuredQuestFactory), (), (), ())
};

class FurnitureGiveawayQuestFactory::FurnitureGiveawayQuest : public DonationQuest {
public:
    static constexpr auto typeName = "FurnitureGiveawayQuestFactory+FurnitureGiveawayQuest, Whiskerholm";

    void Configure(const FurnitureGiveawayQuestFactory& factory);

    float Progress() const override { return ForceComplete() || donated ? 1 : 0; }
    std::string QuestName() const override { return ClassQuestName("FurnitureGiveawayQuest"); }
    std::string QuestHelperInfo() const override { return ClassQuestHelperInfo("FurnitureGiveawayQuest"); }
    std::vector<std::string> GetConditionalStrings() const override { return {furnitureID}; }
    std::string Sign() const override { return "Shop"; }
    void TryDonate() override;

    BOOST_DESCRIBE_CLASS(FurnitureGiveawayQuest, (DonationQuest), (), (), (furnitureID, donated))

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override;
    void Subscribe() override;

    // One copy is enough: who has fewer than were asked for gives what there is.
    bool CanDonate() const override;
    std::string WhatIsMissing() const override { return GetDeficitMessageTerm("FurnitureGiveawayQuest"); }
    void Ask(engine::Action<> confirm) const override;
    void Donate() override;

private:
    void OnCountChanged(const ShopItem* item, int count);

    std::string furnitureID;
    bool donated = false;
};

}  // namespace game
