/*
 * Counts meetings with cats: NewCatMet raises an event, and each subscribed quest adds one to
 * catsMet and reports the change.
 */
#include "game/quests/kinds/MeetCatQuestFactory.h"

namespace game {

using MeetCatQuest = MeetCatQuestFactory::MeetCatQuest;

static const bool meetingQuestsKnown = RuredQuestFactory::Join<MeetCatQuestFactory, MeetCatQuest>();

void MeetCatQuest::Configure(const MeetCatQuestFactory& factory) {
    numberRequired = tier.DrawCount();
    GenerateRequirementTerm(factory.QuestRequirements());
}

void MeetCatQuest::Subscribe() {
    onNewCatMet->Add(this, [this](const CatRecord&) {
        ++catsMet;
        DataChanged();
    });
}

}  // namespace game
