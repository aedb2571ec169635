#pragma once
// A category with the catalogue's furniture, for a player who has reached level 9. It shows and tries what all stores
// share; FurnitureStore.json has three of them.

#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

class FurnitureDemoCell : public InventoryShopPanelCell {
public:
    void Configure(const ShopFurnitureItem& shown, size_t place, OnCellSelectedDelegate whenChosen);
    void OnCellSelected() override { cellSelectedDelegate(); }

    const ShopFurnitureItem* item = nullptr;

protected:
    engine::Ref<engine::Label> priceText, bonus;

    BOOST_DESCRIBE_CLASS(FurnitureDemoCell, (InventoryShopPanelCell), (), (priceText, bonus), ())
};

class FurnitureDemoCategory : public InventoryShopPanelCategoryContainer {
public:
    static constexpr int level = 9;

    const Cells& GetCells(Box& cellParent) override;
    SubCategoryButtons GetSubCategoryButtons(Box& buttonParent) override;
    std::string GetMainButtonTitle() const override { return "Buy"; }
    std::string GetSecondaryButtonTitle() const override { return secondaryTitle; }
    void MainButtonPressed() override { Note("main"); }
    void SecondaryButtonPressed() override { Note("secondary"); }
    void SubCategorySelected(int index) override;
    void SubCategoryFillComplete() override { Note("filled"); }
    void CategorySelected() override;

    // What the panel has called, in its order.
    std::string calls;

protected:
    std::string secondaryTitle;
    bool hasShelves = true;

    BOOST_DESCRIBE_CLASS(FurnitureDemoCategory, (InventoryShopPanelCategoryContainer), (), (secondaryTitle, hasShelves),
                         ())

private:
    void Note(const std::string& call) { calls += call + " "; }
    void Choose(FurnitureDemoCell* cell);

    int shelf = 0;
};

// Makes a panel that a file of this folder describes, beside the other panels of the scene. It is hidden.
InventoryShopBasePanel& MakeDemo(const std::string& name);

}  // namespace game
