/*
 * Fills a row from a treat of the catalogue and passes presses of its button to whoever set the
 * delegate. Configure has to come first, since the amount and the button read the treat it keeps.
 */
#include "game/catcare/treats/TreatsCell.h"

#include "engine/interface/Label.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/MultipliersCell.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TreatsCell)

void TreatsCell::Configure(const TreatItem& item) {
    // Only a pointer is kept, so the item must outlive the row.
    treat = &item;
    treatImage->SetSprite(treat->ImageResourcePath());
    treatName->SetText(treat->TreatDisplayName());
    duration->SetText(treat->DurationText());
    treat->ShowFactors(*multipliers, false);
    UpdateTreatAmount();
}

std::string TreatsCell::GetTreatAmount() const {
    return Format("{0:n0}", PlayerTreats::Instance()->AmountOf(treat->TreatId()));
}

void TreatsCell::UpdateTreatAmount() {
    packAmount->SetText(GetTreatAmount());
    const bool hasSome = PlayerTreats::Instance()->AmountOf(treat->TreatId()) > 0;
    giveButton->Object().GetInChildren<Label>(true)->SetText(
        Translation::Get(hasSome ? "Panels/TreatsPanel/Give" : "Panels/TreatsPanel/GetMore"));
}

void TreatsCell::OnSelect() {
    // Called at an amount of 0, too; the receiver decides between giving and getting more.
    selectionDelegate(*this, *treat);
}

}  // namespace game
