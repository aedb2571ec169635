#pragma once

#include "game/economy/catalogue/ShopItem.h"

namespace game {

// A piece of furniture in the catalogue. Its look is the model of its id.
class ShopFurnitureItem : public ShopItem {
public:
    ItemCategories ItemCategory() const override { return ItemCategories::Furniture; }
    std::string NameTerm() const override;
    // What is found while exploring exists once, but for what belongs to a special event.
    int Quantity() const override;

    // Its place on the floor, in cells: from side to side, and from back to front.
    const std::array<int, 2>& Size() const { return size; }
    FurnitureSubCategories SubCategory() const { return subCategory; }
    void SetSubCategory(FurnitureSubCategories to) { subCategory = to; }
    bool IsFindable() const override { return findable; }
    bool StoryQuestFindable() const override { return storyQuestFindable; }
    // Obtained with real money.
    bool IapItem() const { return iapItem; }

    static bool IsOwned(const ShopItem* shopItem);

    BOOST_DESCRIBE_CLASS(ShopFurnitureItem, (ShopItem), (), (), (size, findable, storyQuestFindable, iapItem))

private:
    std::array<int, 2> size{1, 1};
    FurnitureSubCategories subCategory = FurnitureSubCategories::Any;
    bool findable = false, storyQuestFindable = false, iapItem = false;
};

}  // namespace game
