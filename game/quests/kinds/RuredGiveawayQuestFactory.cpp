/*
 * Runs a wish for the loan of a common cat, which may have to show a certain trait or interest.
 * TryDonate opens a selection, the chosen cat goes to GiveawayRured, which puts a question to the
 * player, and the answer leads to SendAway, which moves the cat from the collection to the
 * visiting cats and counts it. Time passes between these steps, so each of them tests MayGo again.
 * Subscribe also announces a change when the collection grows or an exploration starts or ends.
 */
#include "game/quests/kinds/RuredGiveawayQuestFactory.h"

#include "engine/core/Log.h"
#include "engine/paint/RichText.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/profile/ProfilePanel.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/trips/CatSelectionPanel.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/quests/RuredQuestManager.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/panels/MessagePanel.h"

namespace game {

using namespace engine;
using RuredGiveawayQuest = RuredGiveawayQuestFactory::RuredGiveawayQuest;

static const bool catGiveawaysKnown =
    RuredQuestFactory::Join<RuredGiveawayQuestFactory, RuredGiveawayQuestFactory::RuredGiveawayQuest>();

// Nobody lends the cats of the story, or rare ones.
static bool HasCatToLend() {
    // The null test comes first, so the answer is a plain no while there is no collection to look
    // through.
    return !PlayerKitties::InstanceIsNull() &&
           std::ranges::any_of(PlayerKitties::Instance()->CatCollection(),
                               [](const CatRecord& cat) { return cat->rarity == Rarity::Common; });
}

// --- The factory

bool RuredGiveawayQuestFactory::CanGenerateQuest(int playerLevel) const {
    // HasCatToLend looks at rarity alone, not at the trait or interest of the conditions. Where no
    // cat suits those, TryDonate tells the player so.
    return RuredQuestFactory::CanGenerateQuest(playerLevel) && storyQuestions->allTutorialGroupsCompleted() &&
           HasCatToLend();
}

// --- The quest

void RuredGiveawayQuest::Configure(const RuredGiveawayQuestFactory& factory) {
    numberRequired = 1;
    AskedByCharacter();
    for (const RuredQuestCondition& written : factory.Conditions()) {
        // Type and value are read from what ProcessCondition returns, not from the condition as
        // written.
        const RuredQuestCondition condition = ProcessCondition(written);
        if (condition.type == ConditionType::CatInterests) catInterest = condition.value;
        if (condition.type == ConditionType::PersonalityTrait) personalityTrait = condition.value;
    }
    // Comes last, because the override below puts the trait and the interest into the text, and
    // the loop has just set them.
    GenerateRequirementTerm(factory.QuestRequirements());
}

void RuredGiveawayQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    RuredQuest::GenerateRequirementTerm(term);
    AddTraitReplacements(personalityTrait, catInterest);
}

bool RuredGiveawayQuest::IsCatValid(const CustomRuredAttributes& cat) const {
    return cat.rarity == Rarity::Common && HasTraits(cat, personalityTrait, catInterest);
}

bool RuredGiveawayQuest::MayGo(const CatRecord& kitty) const {
    // The null test must precede the dereference. Comparing with what GetRured gives for the id
    // turns down a record that PlayerKitties no longer holds under it, which can happen while a
    // panel is open.
    return kitty && !IsComplete() && IsCatValid(*kitty) && PlayerKitties::Instance()->GetRured(kitty->catId) == kitty;
}

void RuredGiveawayQuest::TryDonate() {
    if (IsComplete()) return;
    // With no cat to offer, the player gets a message in place of a selection in which nothing can
    // be chosen.
    if (std::ranges::none_of(PlayerKitties::Instance()->CatCollection(), [&](auto& cat) { return MayGo(cat); })) {
        MessagePanel::ShowMessage(
            MessagePanel::MessageType::TitleAndMessage,
            {Translation::Get("Panels/Common/Term/OhNo!"), GetDeficitMessageTerm("RuredGiveawayQuest")});
        return;
    }
    // The filter tests this Ref at each call and turns cats down once it no longer yields a quest.
    const Ref<RuredGiveawayQuest> self = this;
    CatSelectionPanel::SelectCats({.title = Translation::Get("Panels/Common/Term/Select"),
                                   .maxSelect = 1,
                                   .requireMax = true,
                                   .isValid = [self](const CatRecord& cat) { return self && self->MayGo(cat); },
                                   .onSelect = {this, [this](const std::optional<CatSelectionPanel::Cats>& chosen) {
                                                    // No value and an empty list both mean that nothing
                                                    // was chosen. Otherwise the first cat is the whole
                                                    // choice, since maxSelect is 1.
                                                    if (chosen && !chosen->empty()) GiveawayRured(chosen->front());
                                                }}});
}

void RuredGiveawayQuest::GiveawayRured(const CatRecord& kitty) {
    // This method is public, so a cat may come here without having passed the filter of the
    // selection.
    if (!MayGo(kitty)) return;
    const CharacterItem* receiver = CharacterManager::GetCharacter(questGiver.identifier);
    // The question needs the character's name. Without the character nothing is asked and the cat
    // stays.
    if (!receiver) return Log::Error("Unable to locate character: " + questGiver.identifier);
    const std::string question = Format(GetDonationMessageTerm("RuredGiveawayQuest"), kitty->Name(), receiver->Name());
    // The answer comes later, so the lambda holds its own copy of the record and not the reference
    // that was passed in.
    CharacterMessagePanel::ShowDonationMessage(GetParameterWrapper(kitty, inFull), question)
        ->SetMessageDelegate({this, [this, kitty] { SendAway(kitty); }});
}

void RuredGiveawayQuest::SendAway(const CatRecord& kitty) {
    // The quest may have left the manager's list while the question was open. The cat must not go
    // away for a quest that is no longer there.
    if (!MayGo(kitty) || !RuredQuestManager::Instance()->Quests().Contains(*this)) return;
    PlayerKitties& cats = *PlayerKitties::Instance();
    cats.RemoveCatFromCollection(kitty, false);
    // The time is set before the visiting cats are saved, so that the record is complete by then.
    kitty->SetGiveawayTime();
    cats.KittiesOnVisitingQuests.push_back(kitty);
    cats.SaveVisitingQuestCats();
    // Goes from 0 to the 1 that Configure asks for. The cat has been moved by now, so whoever
    // hears of the change finds it gone from the collection.
    ++givenAway;
    DataChanged();
}

// Other cats may suit now.
void RuredGiveawayQuest::Subscribe() {
    ProfilePanel::onCatAddedToCollection->Add(this, [this](const CatRecord&) { DataChanged(false); });
    ExplorationManager* exploration = ExplorationManager::Instance();
    // Without an exploration manager the quest still follows the collection.
    if (!exploration) return;
    for (ExplorationManager::ExplorationDelegate* event :
         {&exploration->onCatExplorationStart, &exploration->onCatExplorationEnd})
        event->Add(this, [this](const CatRecord&, const LocationItem&) { DataChanged(false); });
}

}  // namespace game
