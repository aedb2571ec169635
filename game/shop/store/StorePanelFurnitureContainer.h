#pragma once
// The store's furniture. What the player buys here he places at once, and pays for when it stands.

#include "game/shop/FurnitureContainer.h"

namespace game {

class ShopItem;
class StorePreviewCell;

class StorePanelFurnitureContainer : public FurnitureContainer {
public:
    const Cells& GetCells(Box& cellParent) override;
    void CategorySelected() override;
    std::string GetMainButtonTitle() const override;
    void MainButtonPressed() override;

    // None for what isn't on the open shelf.
    InventoryShopPanelCell* GetCellForItem(const ShopItem* item) const;

    BOOST_DESCRIBE_CLASS(StorePanelFurnitureContainer, (FurnitureContainer), (), (), ())

private:
    void ClearPreview() override;
    StorePreviewCell& Preview() const;
    std::vector<ShopFurnitureItem*> ItemsOnSale() const;
    engine::Task PurchaseItemIE(ShopFurnitureItem& item);
    void PlaceItem(ShopFurnitureItem& item);

    engine::TaskHandle purchase;
};

}  // namespace game
