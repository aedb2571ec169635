/*
 * Declares a donation quest paid in coins or gems, and the factory whose useGems flag picks
 * between them. The quest copies that flag in Configure and goes by its own copy afterwards, in
 * its text, its sign and its payment. Its protected overrides are mostly the steps that
 * DonationQuest calls in a fixed order.
 */
#pragma once
// Somebody is short of coins, or of gems.

#include "game/quests/RuredQuestFactory.h"
#include "game/quests/kinds/DonationQuest.h"

namespace game {

class CurrencyRequestQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "CurrencyRequestQuestFactory";

    class CurrencyRequestQuest;

    BOOST_DESCRIBE_CLASS(CurrencyRequestQuestFactory, (RuredQuestFactory), (), (), (useGems))

private:
    bool useGems = false;
};

// Being nested in the factory, it may read the private useGems there.
class CurrencyRequestQuestFactory::CurrencyRequestQuest : public DonationQuest {
public:
    static constexpr auto typeName = "CurrencyRequestQuestFactory+CurrencyRequestQuest, Whiskerholm";

    void Configure(const CurrencyRequestQuestFactory& factory);
    bool UseGems() const { return useGems; }

    float Progress() const override { return PartDone(donated); }
    std::string QuestName() const override { return ClassQuestName("CurrencyRequestQuest"); }
    std::string QuestHelperInfo() const override { return ClassQuestHelperInfo("CurrencyRequestQuest"); }
    std::vector<std::string> GetConditionalStrings() const override { return {}; }
    std::string Sign() const override { return useGems ? "Gem" : "Coin"; }

    BOOST_DESCRIBE_CLASS(CurrencyRequestQuest, (DonationQuest), (), (), (useGems, donated))

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override;

    bool CanDonate() const override { return Missing() <= 0; }
    std::string WhatIsMissing() const override;
    void Ask(engine::Action<> confirm) const override;
    void Donate() override;

private:
    int Missing() const;

    bool useGems = false;
    // Goes from 0 to numberRequired in one step, so there is no half-paid state.
    int32_t donated = 0;
};

}  // namespace game
