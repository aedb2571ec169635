#pragma once
// The parts of the store and of the inventory, in the order of their tabs. Everybody opens them by these names:
//
//     InventoryShopBasePanel::Open(StoreShelf::Hats);

namespace game {

struct StoreShelf {
    enum Place { Furniture, Hats, Treats, Ribbons, Chests };
};

struct InventoryShelf {
    enum Place { Furniture, Hats, Treats, Cards, Materials, Keepsakes };
};

}  // namespace game
