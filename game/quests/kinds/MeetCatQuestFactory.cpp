#include "game/quests/kinds/MeetCatQuestFactory.h"

namespace game {

using MeetCatQuest = MeetCatQuestFactory::MeetCatQuest;

static const bool meetingQuestsKnown = RuredQuestFactory::Join<MeetCatQuestFactory, MeetCatQuest>();

std::shared_ptr<RuredQuest> MeetCatQuestFactory::GenerateQuest() {
    return Make<MeetCatQuest>(*this);
}

bool MeetCatQuestFactory::IsQuestFromFactory(const RuredQuest* quest) const {
    return Is<MeetCatQuest>(quest);
}

void MeetCatQuest::Configure(const MeetCatQuestFactory& factory) {
    numberRequired = tier.DrawCount();
    GenerateRequirementTerm(factory.QuestRequirements());
}

void MeetCatQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    requirementString = term.GetTerm(numberRequired);
    ReplaceCountAndCharacterTags();
}

void MeetCatQuest::Subscribe() {
    onNewCatMet->Add(this, [this](const CatRecord&) {
        ++catsMet;
        DataChanged();
    });
}

}  // namespace game
