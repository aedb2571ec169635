#include "game/shop/store/StoreTreatsCell.h"

#include "game/catcare/treats/TreatItem.h"
#include "game/ui/widgets/MultipliersCell.h"

namespace game {

REGISTER_COMPONENT(StoreTreatsCell)

void StoreTreatsCell::Configure(const TreatPack& newPack) {
    pack = newPack;
    const TreatItem& treat = *pack.Item();
    SetItemImage(SpriteWrapper(pack.PicturePath()));
    treatName->SetText(treat.TreatDisplayName());
    treatCost->SetText(pack.CostText());
    packCount->SetText(engine::Format("{0}", pack.Amount()));
    duration->SetText(treat.DurationText());
    treat.ShowFactors(*multipliers, true);
}

void StoreTreatsCell::OnLeftArrowClick() {
    pack.StepDown();
    Configure(pack);
}

void StoreTreatsCell::OnRightArrowClick() {
    pack.StepUp();
    Configure(pack);
}

}  // namespace game
