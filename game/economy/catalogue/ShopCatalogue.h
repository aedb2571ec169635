#pragma once
// All furniture and hats that there are, read from content/catalogue at the first use in a run. Entries stay until the
// run ends, with what changed about them meanwhile.

#include <string_view>
#include <vector>

namespace game {

class ShopItem;
class ShopFurnitureItem;
class ShopHatItem;

class ShopCatalogue {
public:
    // In the order of the file.
    static const std::vector<ShopFurnitureItem*>& Furniture();
    static const std::vector<ShopHatItem*>& Hats();

    // Furniture or a hat; none for an unknown id.
    static ShopItem* Find(std::string_view itemId);
};

}  // namespace game
