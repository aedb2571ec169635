#pragma once
// Cats are to go exploring and come home again: to a certain place, cats of a certain kind, or one cat alone.

#include "game/cats/CustomRuredAttributes.h"
#include "game/quests/RuredQuestFactory.h"

namespace game {

class LocationItem;

class ExplorationQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "ExplorationQuestFactory";

    class ExplorationQuest;

    // Nobody of the town sends the player's only cat away.
    bool CanGenerateQuest(int playerLevel = currentLevel) const override;

    BOOST_DESCRIBE_CLASS(ExplorationQuestFactory, (RuredQuestFactory), (), (), ())
};

class ExplorationQuestFactory::ExplorationQuest : public RuredQuest,
                                                  public RuredQuest::IPersonalityConditioned,
                                                  public RuredQuest::ICatInterestConditioned {
public:
    static constexpr auto typeName = "ExplorationQuestFactory+ExplorationQuest, Whiskerholm";

    void Configure(const ExplorationQuestFactory& factory);

    // The place's id; empty for any.
    const std::string& LocationID() const { return locationID; }
    const std::string& PersonalityTrait() const override { return personalityTrait; }
    const std::string& CatInterest() const override { return catInterest; }
    bool IsCatValid(const CustomRuredAttributes& cat) const override;
    // It has left for this quest.
    bool IsCatTracked(const std::string& catId) const;

    float Progress() const override { return PartDone(exploreCount); }
    std::string QuestName() const override { return ClassQuestName("ExplorationQuest"); }
    std::string QuestHelperInfo() const override;
    std::vector<std::string> GetConditionalStrings() const override;
    std::string Sign() const override { return "Map"; }
    Ways WayOn() const override { return Ways::Explore; }
    void OnEndQuest(bool wasCompleted) override;

    BOOST_DESCRIBE_CLASS(ExplorationQuest, (RuredQuest), (), (),
                         (locationID, personalityTrait, catInterest, exploreCount, trackedCats, completingCat))

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override;
    void Subscribe() override;

private:
    // Where whoever asks lives, or else anywhere that the player can send cats to.
    std::string ChooseLocation() const;
    void ChooseGiver();

    void OnDeparture(const CatRecord& cat, const LocationItem& location);
    void OnReturn(const CatRecord& cat, const LocationItem& location);

    std::string locationID, personalityTrait, catInterest;  // empty for any
    int32_t exploreCount = 0;
    std::vector<std::string> trackedCats;  // in the order in which they left, some more than once
    std::string completingCat;             // the last one that counted
};

}  // namespace game
