#pragma once
// Furniture on eight shelves, from what cats love to tables: what the categories of the store and of the inventory have
// in common.

#include "game/economy/catalogue/ItemCategories.h"
#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class ShopFurnitureItem;

class FurnitureContainer : public InventoryShopPanelCategoryContainer {
public:
    using SubCategory = FurnitureSubCategories;

    // All kinds in the order of their tabs; the last ones have none.
    static const std::vector<SubCategory>& GetFurnitureSubCategories();
    static bool CanIgnoreFurnitureSubCategory(SubCategory kind);
    // Counted from 0. One that has none gets a number beyond them.
    static size_t TabOf(const ShopFurnitureItem& item);

    SubCategoryButtons GetSubCategoryButtons(Box& buttonParent) override;
    void SubCategorySelected(int index) override;
    void SubCategoryFillComplete() override;
    void CategorySelected() override;
    void SecondaryButtonPressed() override;

protected:
    virtual void ClearPreview() = 0;
    // A cell of this piece was chosen.
    void Choose(ShopFurnitureItem& item, InventoryShopPanelCell& cell);
    // From the whole house, asks for a room and goes there with the piece. False when the player is in a room.
    bool ChooseRoomFor(ShopFurnitureItem& item);

    SubCategory selectedSubCategory = SubCategory::CatItems;
    ShopFurnitureItem* selectedItem = nullptr;

    BOOST_DESCRIBE_CLASS(FurnitureContainer, (InventoryShopPanelCategoryContainer), (), (), (selectedSubCategory))

private:
    void ChooseNothing();
};

}  // namespace game
