/*
 * Lets the player pay a sum of coins or gems to whoever asked for it. Configure fixes the amount,
 * the currency and the asker before the text is made. DonationQuest then drives the rest: Missing
 * compares the amount with the purse, and depending on that the player reads WhatIsMissing or gets
 * the question from Ask, where a Yes leads to Donate.
 */
#include "game/quests/kinds/CurrencyRequestQuestFactory.h"

#include "game/app/util/IconAndText.h"
#include "game/economy/PlayerCurrency.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;
using Utils::IconAndText;
using CurrencyRequestQuest = CurrencyRequestQuestFactory::CurrencyRequestQuest;

// Nothing here reads the flag; it is there so that Join runs during static initialisation.
static const bool currencyRequestsKnown =
    RuredQuestFactory::Join<CurrencyRequestQuestFactory, CurrencyRequestQuestFactory::CurrencyRequestQuest>();

// Hands out the purse itself by reference, so that Donate's subtraction reaches the player's
// balance. PlayerCurrency must exist by then.
static Observable<int32_t>& PurseOf(bool gems) {
    PlayerCurrency& purses = *PlayerCurrency::Instance();
    return gems ? purses.Gems() : purses.Coins();
}

void CurrencyRequestQuest::Configure(const CurrencyRequestQuestFactory& factory) {
    numberRequired = tier.DrawCount();
    useGems = factory.useGems;
    // A giver that was set before Configure is kept.
    if (questGiver.type == GiverType::None) AskedByCharacter();
    GenerateRequirementTerm(factory.QuestRequirements());
}

void CurrencyRequestQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    RuredQuest::GenerateRequirementTerm(term);
    AddKeywordReplacement("{currency}", IconAndText::CurrencyText(useGems, numberRequired > 1, false));
}

int CurrencyRequestQuest::Missing() const {
    // With 500 asked for and 320 in the purse this is 180; with 700 it is -200, which CanDonate
    // accepts just as it does 0.
    return numberRequired - PurseOf(useGems);
}

std::string CurrencyRequestQuest::WhatIsMissing() const {
    return Format(GetDeficitMessageTerm("CurrencyRequestQuest"), Format("{0:n0}", Missing()),
                  IconAndText::CurrencyText(useGems, numberRequired > 1, true));
}

void CurrencyRequestQuest::Ask(Action<> confirm) const {
    std::optional<Receiver> receiver = FindReceiver();
    // Without a receiver there is no question, hence no Yes and no payment. FindReceiver has
    // logged it.
    if (!receiver) return;
    const std::string question =
        Format(GetDonationMessageTerm("CurrencyRequestQuest"), receiver->name, Format("{0:n0}", numberRequired),
               IconAndText::CurrencyText(useGems, numberRequired > 1, false));
    SpriteWrapper picture(SpriteManager::GetPreloadedSprite(useGems ? "MainGem" : "MainCoin"), LoadOrigins::Preloaded);
    CharacterMessagePanel::ShowDonationMessage(std::move(receiver->picture), question, std::move(picture),
                                               numberRequired)
        ->SetMessageDelegate(std::move(confirm));
}

// A gift is no purchase: nobody reports it as one.
void CurrencyRequestQuest::Donate() {
    // Noted before the purse changes, so that whatever reacts to the new balance already sees the
    // quest as paid.
    donated = numberRequired;
    PurseOf(useGems) -= numberRequired;
}

}  // namespace game
