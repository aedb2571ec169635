/*
 * Adds to the shared furniture container what storage needs: cells and tabs that go by the stock,
 * and a preview whose main button leads to placing the piece.
 */
#pragma once
// The player's furniture that stands in no room.

#include "game/shop/FurnitureContainer.h"

namespace game {

class InventoryPreviewCell;

class InventoryPanelFurnitureContainer : public FurnitureContainer {
public:
    const Cells& GetCells(Box& cellParent) override;
    SubCategoryButtons GetSubCategoryButtons(Box& buttonParent) override;
    int PreferredStartingSubCategory() const override;
    void CategorySelected() override;
    std::string GetMainButtonTitle() const override;
    void MainButtonPressed() override;

    // Static, so the stock can be asked for without a container; 0 also when there is no
    // ItemManager.
    static int GetCellCount(SubCategory kind);
    // On any shelf.
    static bool HasMoreFurniture();

    BOOST_DESCRIBE_CLASS(InventoryPanelFurnitureContainer, (FurnitureContainer), (), (), ())

private:
    void ClearPreview() override;
    InventoryPreviewCell& Preview() const;
    void Show(ShopFurnitureItem& item, InventoryShopPanelCell& cell);
};

}  // namespace game
