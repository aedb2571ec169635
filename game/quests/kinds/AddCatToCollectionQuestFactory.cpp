/*
 * Makes quests that count cats taken into the player's collection. Configure turns a factory's
 * conditions into a wanted personality trait and interest, then builds the text from them. Once
 * subscribed, the quest hears of new cats from three panels, and OnCatAdded is the one place where
 * a cat is checked and counted. The id of the last cat that counted is kept until the quest ends.
 */
#include "game/quests/kinds/AddCatToCollectionQuestFactory.h"

#include "game/catcare/newcats/NewCatPanel.h"
#include "game/catcare/profile/ProfilePanel.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"

namespace game {

using namespace engine;
using AddCatToCollectionQuest = AddCatToCollectionQuestFactory::AddCatToCollectionQuest;

static const bool newCatQuestsKnown =
    RuredQuestFactory::Join<AddCatToCollectionQuestFactory, AddCatToCollectionQuest>();

// --- The factory

bool AddCatToCollectionQuestFactory::CanGenerateQuest(int playerLevel) const {
    return RuredQuestFactory::CanGenerateQuest(playerLevel) && (!requireFreePlace || NewCatPanel::CanAddToHouse());
}

// --- The quest

void AddCatToCollectionQuest::Configure(const AddCatToCollectionQuestFactory& factory) {
    numberRequired = tier.DrawCount();
    for (const RuredQuestCondition& written : factory.Conditions()) {
        const RuredQuestCondition condition = ProcessCondition(written);
        if (condition.type == ConditionType::CatInterests) catInterest = condition.value;
        if (condition.type == ConditionType::PersonalityTrait) personalityTrait = condition.value;
    }
    // Has to come after the loop, as the override below puts both traits into the text.
    GenerateRequirementTerm(factory.QuestRequirements());
}

void AddCatToCollectionQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    RuredQuest::GenerateRequirementTerm(term);
    AddTraitReplacements(personalityTrait, catInterest);
}

// Wherever the player takes one in.
void AddCatToCollectionQuest::Subscribe() {
    ProfilePanel::onCatAddedToCollection->Add(this, &AddCatToCollectionQuest::OnCatAdded);
    UnlockSpecialPanel::onCatAddedToCollection->Add(this, &AddCatToCollectionQuest::OnCatAdded);
    NewCatPanel::onCatAddedToCollection->Add(this, &AddCatToCollectionQuest::OnCatAdded);
}

void AddCatToCollectionQuest::OnCatAdded(const CatRecord& cat) {
    // A null record or a cat without the wanted traits leaves count and id as they were.
    if (!cat || !IsCatValid(*cat)) return;
    completingCat = cat->catId;
    ++catsAdded;
    DataChanged();
}

void AddCatToCollectionQuest::OnEndQuest(bool wasCompleted) {
    RuredQuest::OnEndQuest(wasCompleted);
    // Runs for a quest that wasn't completed as well; the id is still empty if no cat counted.
    RememberCat(completingCat);
}

}  // namespace game
