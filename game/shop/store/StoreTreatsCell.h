#pragma once
// A treat in the store: what it does, and packs of it, of which two arrows choose the size.

#include "engine/interface/Label.h"
#include "game/shop/treats/TreatPack.h"
#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class MultipliersCell;

class StoreTreatsCell : public InventoryShopPanelCell {
public:
    void Configure(const TreatPack& newPack);

    void OnLeftArrowClick();
    void OnRightArrowClick();
    void OnBuy() { pack.Buy(); }

    // Only its buttons do something. A finger beside them scrolls.
    void OnCellSelected() override {}
    bool OnPointerDown(const Pointer&) override { return true; }

protected:
    engine::Ref<engine::Label> treatName, treatCost, packCount, duration;
    engine::Ref<game::MultipliersCell> multipliers;
    BOOST_DESCRIBE_CLASS(StoreTreatsCell, (InventoryShopPanelCell), (OnLeftArrowClick, OnRightArrowClick, OnBuy),
                         (treatName, treatCost, packCount, duration, multipliers), ())

private:
    TreatPack pack;
};

}  // namespace game
