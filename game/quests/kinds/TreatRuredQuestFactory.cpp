/*
 * Counts treats, either those for one assigned cat or those for any. Configure draws the number,
 * settles which moment counts and fixes the cat. Subscribe ties OnTreat to one event accordingly,
 * and OnTreat sorts out other cats, counts and announces the change.
 */
#include "game/quests/kinds/TreatRuredQuestFactory.h"

#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"

namespace game {

using TreatRuredQuest = TreatRuredQuestFactory::TreatRuredQuest;

static const bool treatQuestsKnown = RuredQuestFactory::Join<TreatRuredQuestFactory, TreatRuredQuest>();

// --- The factory

bool TreatRuredQuestFactory::CanGenerateQuest(int playerLevel) const {
    return RuredQuestFactory::CanGenerateQuest(playerLevel) &&
           std::ranges::all_of(conditions, [](const Condition& condition) {
               // Conditions of other types and those without an id pass. What fails here is a
               // named cat for which PlayerKitties has no attributes.
               return condition.type != RuredQuest::ConditionType::Cat || condition.value.empty() ||
                      PlayerKitties::GetCustomRuredAttributes(condition.value);
           });
}

// --- The quest

void TreatRuredQuest::Configure(const TreatRuredQuestFactory& factory) {
    // Kept in the quest, since Subscribe chooses its event by it and has no factory at hand.
    completeTreatAnim = factory.completeTreatAnim;
    numberRequired = tier.DrawCount();
    for (const RuredQuestCondition& condition : factory.Conditions())
        if (condition.type == ConditionType::Cat) assignedCat = ProcessCondition(condition).value;
    GenerateRequirementTerm(factory.QuestRequirements());
}

void TreatRuredQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    RuredQuest::GenerateRequirementTerm(term);
    AddAssignedCatReplacement();
}

std::vector<std::string> TreatRuredQuest::GetConditionalStrings() const {
    return assignedCat.empty() ? std::vector<std::string>() : std::vector{assignedCat};
}

// The cat must be known before its name is asked for.
void TreatRuredQuest::OnQuestLoaded() {
    // With both ids empty the quest stays open to any cat.
    if (assignedCat.empty()) assignedCat = catID;
    RuredQuest::OnQuestLoaded();
}

void TreatRuredQuest::Subscribe() {
    // Exactly one of the two is followed. With both, a treat that is given and then eaten would
    // count twice.
    auto& event = completeTreatAnim ? RuredController::onTreatAnimationComplete : RuredController::onTreatGiven;
    event->Add(this, &TreatRuredQuest::OnTreat);
}

void TreatRuredQuest::OnTreat(RuredController& cat) {
    // A controller without attributes can't be matched to an id, so its treats count just when no
    // cat is assigned.
    if (!assignedCat.empty() && (!cat.Attributes() || cat.Attributes()->catId != assignedCat)) return;
    catID = assignedCat;
    ++treatsFed;
    DataChanged();
}

}  // namespace game
