#pragma once
// Somebody would like to have a cat around for a few hours, one of a certain kind. It comes back by itself.

#include "game/cats/CustomRuredAttributes.h"
#include "game/quests/RuredQuestFactory.h"

namespace game {

class RuredGiveawayQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "RuredGiveawayQuestFactory";

    class RuredGiveawayQuest;

    // Only after the introduction.
    bool CanGenerateQuest(int playerLevel = currentLevel) const override;

    BOOST_DESCRIBE_CLASS(RuredGiveawayQuestFactory, (RuredQuestFactory), (), (), ())
};

class RuredGiveawayQuestFactory::RuredGiveawayQuest : public RuredQuest,
                                                      public RuredQuest::IPersonalityConditioned,
                                                      public RuredQuest::ICatInterestConditioned {
public:
    static constexpr auto typeName = "RuredGiveawayQuestFactory+RuredGiveawayQuest, Whiskerholm";

    void Configure(const RuredGiveawayQuestFactory& factory);

    // Asks whether this cat may go. Nothing for one that doesn't suit.
    void GiveawayRured(const CatRecord& kitty);

    const std::string& PersonalityTrait() const override { return personalityTrait; }
    const std::string& CatInterest() const override { return catInterest; }
    bool IsCatValid(const CustomRuredAttributes& kitty) const override;

    float Progress() const override { return PartDone(givenAway); }
    std::string QuestName() const override { return ClassQuestName("RuredGiveawayQuest"); }
    std::string QuestHelperInfo() const override { return ClassQuestHelperInfo("RuredGiveawayQuest"); }
    std::vector<std::string> GetConditionalStrings() const override { return {}; }
    std::string Sign() const override { return "Cats"; }
    bool IsDonation() const override { return true; }
    // Lets the player choose the cat.
    void TryDonate() override;

    BOOST_DESCRIBE_CLASS(RuredGiveawayQuest, (RuredQuest), (), (), (personalityTrait, catInterest, givenAway))

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override;
    void Subscribe() override;

private:
    bool MayGo(const CatRecord& kitty) const;
    void SendAway(const CatRecord& kitty);

    std::string personalityTrait, catInterest;  // empty for any
    int32_t givenAway = 0;
};

}  // namespace game
