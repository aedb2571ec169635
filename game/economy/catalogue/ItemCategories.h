#pragma once
// The kinds of things that a player can own, by which store, inventory and quests sort them.

#include "engine/data/Fields.h"

namespace game {

enum class ItemCategories { Currency, Furniture, Clothes, House, Hat };
BOOST_DESCRIBE_ENUM(ItemCategories, Currency, Furniture, Clothes, House, Hat)

enum class FurnitureSubCategories {
    Findable,
    CatItems,
    Electrical,
    Greenery,
    Miscellaneous,
    Outdoor,
    Seating,
    Shelving,
    Tables,
    WallItems,
    Any,
};
BOOST_DESCRIBE_ENUM(FurnitureSubCategories, Findable, CatItems, Electrical, Greenery, Miscellaneous, Outdoor, Seating,
                    Shelving, Tables, WallItems, Any)
// Whether the store and the inventory have a shelf for this kind. What is filed elsewhere would be lost once it is put
// away; saved games may still name such a kind.
constexpr bool HasShelf(FurnitureSubCategories kind) {
    using enum FurnitureSubCategories;
    return kind != Findable && kind != WallItems && kind != Any;
}

enum class ClothingSubCategories { Hats, Shirts, Miscellaneous };
BOOST_DESCRIBE_ENUM(ClothingSubCategories, Hats, Shirts, Miscellaneous)

enum class HouseSubCategories { Flooring, Wallpaper, Woodwork };
BOOST_DESCRIBE_ENUM(HouseSubCategories, Flooring, Wallpaper, Woodwork)

}  // namespace game
