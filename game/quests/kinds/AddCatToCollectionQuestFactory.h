/*
 * Declares a quest whose progress is the number of matching cats taken in, and the factory for it.
 * The factory decides whether such a quest may be offered, and the quest takes its conditions from
 * it in Configure. From then on it follows the cats by itself: Subscribe connects OnCatAdded,
 * which raises the count that Progress reads.
 */
#pragma once
// The player is to take in new cats, perhaps cats of a certain kind.

#include "game/cats/CustomRuredAttributes.h"
#include "game/quests/RuredQuestFactory.h"

namespace game {

class AddCatToCollectionQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "AddCatToCollectionQuestFactory";

    class AddCatToCollectionQuest;

    bool CanGenerateQuest(int playerLevel = currentLevel) const override;

    // The last list is the one for private members. A field left out of it can't be found through
    // Boost.Describe.
    BOOST_DESCRIBE_CLASS(AddCatToCollectionQuestFactory, (RuredQuestFactory), (), (), (requireFreePlace))

private:
    bool requireFreePlace = false;  // nobody asks for one while all rooms are full
};

class AddCatToCollectionQuestFactory::AddCatToCollectionQuest : public RuredQuest,
                                                                public RuredQuest::IPersonalityConditioned,
                                                                public RuredQuest::ICatInterestConditioned {
public:
    static constexpr auto typeName = "AddCatToCollectionQuestFactory+AddCatToCollectionQuest, Whiskerholm";

    void Configure(const AddCatToCollectionQuestFactory& factory);

    const std::string& PersonalityTrait() const override { return personalityTrait; }
    const std::string& CatInterest() const override { return catInterest; }
    // Both traits are handed on even when empty, which stands for no demand, so a quest without
    // conditions takes whichever cat arrives.
    bool IsCatValid(const CustomRuredAttributes& cat) const override {
        return HasTraits(cat, personalityTrait, catInterest);
    }

    float Progress() const override { return PartDone(catsAdded); }
    std::string QuestName() const override { return ClassQuestName("AddCatToCollectionQuest"); }
    std::string QuestHelperInfo() const override { return ClassQuestHelperInfo("AddCatToCollectionQuest"); }
    std::vector<std::string> GetConditionalStrings() const override { return {}; }
    std::string Sign() const override { return "UnfoundCats/Silhouette Unknown"; }
    void OnEndQuest(bool wasCompleted) override;

    BOOST_DESCRIBE_CLASS(AddCatToCollectionQuest, (RuredQuest), (), (),
                         (catsAdded, personalityTrait, catInterest, completingCat))

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override;
    void Subscribe() override;

private:
    void OnCatAdded(const CatRecord& cat);

    // Starts at 0 and goes up by one for each matching cat that OnCatAdded hears of.
    int32_t catsAdded = 0;
    std::string personalityTrait, catInterest;  // empty for any
    std::string completingCat;                  // the last one that counted
};

}  // namespace game
