#pragma once
// Gives the player the furniture of the seasons' packs. It is his at once, and only once, also when a purchase is
// restored. Names of the store and of the pack are for reports. ItemManager offers the same under its own name.

#include <string>

namespace game {

class RuredItem;
class ShopItem;

class BoughtFurniture {
public:
    // Revealed to the player, or taken straight into the house.
    static void AddCoffin(const std::string& iapStoreName, const std::string& itemName, bool showUnlockPanel);
    // It waits in the inventory; Dive says so, unless that is to be left out.
    static void AddCoffinToInventory(const std::string& iapStoreName, const std::string& itemName,
                                     bool ignoreDialogues);
    static void AddChristmasFurniture(const std::string& source, const std::string& itemName, bool ignoreDialogues);
    // The event's store opens at a new piece, and who sells it says a word.
    static void IntroduceShopItem(const RuredItem* kitty, const ShopItem* shopItem);
};

}  // namespace game
