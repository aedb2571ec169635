#pragma once
// A cat, a hat or a piece of furniture that ribbons buy. A bow marks what the player has already.

#include "engine/interface/Label.h"
#include "game/ui/store/InventoryShopPanelCell.h"

namespace game {

class RuredItem;
class ShopItem;
struct RuredAdventuresReward;

class StoreRibbonItemCell : public InventoryShopPanelCell {
public:
    void Configure(const RuredAdventuresReward& reward, OnCellSelectedDelegate cellSelected);
    const RuredAdventuresReward* Item() const { return item; }

    void OnCellSelected() override { cellSelectedDelegate(); }

protected:
    engine::Ref<engine::Label> priceText;
    engine::Ref<engine::SceneObject> ribbonImage;
    BOOST_DESCRIBE_CLASS(StoreRibbonItemCell, (InventoryShopPanelCell), (), (priceText, ribbonImage), ())

private:
    void ProcessRuredItem(const RuredItem& cat);
    void ProcessShopItem(const ShopItem& thing);
    void ShowRibbonItem(bool isOwned) { ribbonImage->SetActive(isOwned); }

    const RuredAdventuresReward* item = nullptr;
};

}  // namespace game
