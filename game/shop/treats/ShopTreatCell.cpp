/*
 * Draws a pack of treats and lets two arrows change its size. Each arrow steps the cell's own pack
 * and runs Configure again, so that picture, price and count change together.
 */
#include "game/shop/treats/ShopTreatCell.h"

#include "game/catcare/treats/TreatItem.h"
#include "game/ui/widgets/MultipliersCell.h"

namespace game {

REGISTER_COMPONENT(ShopTreatCell)

void ShopTreatCell::Configure(const TreatPack& newPack) {
    pack = newPack;
    // A pack made without a treat has none to show, so it must not come here.
    const TreatItem& treat = *pack.Item();
    packImage->SetSprite(pack.PicturePath());
    treatName->SetText(treat.TreatDisplayName());
    treatCost->SetText(pack.CostText());
    packCount->SetText(engine::Format("{0}", pack.Amount()));
    duration->SetText(treat.DurationText());
    treat.ShowFactors(*multipliers, true);
}

void ShopTreatCell::OnLeftArrowClick() {
    pack.StepDown();
    Configure(pack);
}

void ShopTreatCell::OnRightArrowClick() {
    pack.StepUp();
    Configure(pack);
}

}  // namespace game
