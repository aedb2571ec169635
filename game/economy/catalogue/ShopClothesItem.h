/*
 * Makes a catalogue item count as clothes and builds its name term from its translation key, so
 * that "Scarf" gives "ShopItems/Clothes/Scarf/Name".
 */
#pragma once

#include "game/economy/catalogue/ShopItem.h"

namespace game {

// Clothes in the catalogue.
class ShopClothesItem : public ShopItem {
public:
    ItemCategories ItemCategory() const override { return ItemCategories::Clothes; }
    std::string NameTerm() const override { return "ShopItems/Clothes/" + UniqueTranslationKey() + "/Name"; }

    ClothingSubCategories SubCategory() const { return subCategory; }

    BOOST_DESCRIBE_CLASS(ShopClothesItem, (ShopItem), (), (), (subCategory))

private:
    // Holds until a value is read for the described field.
    ClothingSubCategories subCategory = ClothingSubCategories::Hats;
};

}  // namespace game
