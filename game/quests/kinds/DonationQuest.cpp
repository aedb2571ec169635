/*
 * Runs the common course of a donation: check, question, second check, payment. Derived quests
 * supply the steps, while their order is fixed here. TryDonate starts it and Confirmed ends it
 * after a Yes, with DataChanged called only once Donate has noted the gift.
 */
#include "game/quests/kinds/DonationQuest.h"

#include "engine/core/Log.h"
#include "engine/paint/RichText.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/house/dialogue/CharacterPictures.h"
#include "game/quests/RuredQuestManager.h"
#include "game/ui/panels/MessagePanel.h"

namespace game {

using namespace engine;

void DonationQuest::TryDonate() {
    if (IsComplete()) return;
    CanDonate() ? Ask({this, &DonationQuest::Confirmed}) : SayWhatIsMissing();
}

void DonationQuest::Confirmed() {
    // While the question was open, the quest may have been completed or have left the manager's
    // list.
    if (IsComplete() || !RuredQuestManager::Instance()->Quests().Contains(*this)) return;
    if (!CanDonate()) return SayWhatIsMissing();
    Donate();
    DataChanged();
}

void DonationQuest::SayWhatIsMissing() const {
    MessagePanel::ShowMessage(MessagePanel::MessageType::TitleAndMessage,
                              {Translation::Get("Panels/Common/Term/OhNo!"), WhatIsMissing()});
}

std::optional<DonationQuest::Receiver> DonationQuest::FindReceiver() const {
    if (questGiver.type == GiverType::Cat)
        if (const CatRecord cat = PlayerKitties::GetCustomRuredAttributes(questGiver.identifier))
            return Receiver{cat->Name(), GetParameterWrapper(cat, inFull)};
    // Also reached by a cat giver whose id isn't found among the player's cats.
    if (const CharacterItem* person = CharacterManager::GetCharacter(questGiver.identifier))
        return Receiver{person->Name(), GetParameterWrapper(person, inFull)};
    Log::Error("Unable to locate character: " + questGiver.identifier);
    return std::nullopt;
}

}  // namespace game
