#pragma once
// Gives the player the furniture of the seasons' packs. It is his at once, and only once, also when a purchase is
// restored. The store's name is for reports, and so is the pack's, but where it decides. ItemManager offers the same
// under its own name.

#include <string>

namespace game {

class RuredItem;
class ShopItem;

class BoughtFurniture {
public:
    // When the player has time, it is revealed to him, or he chooses its place in the house. Without the name of a
    // pack, a piece that isn't revealed waits in the inventory, and nobody says so.
    static void AddCoffin(const std::string& iapStoreName, const std::string& itemName, bool showUnlockPanel);
    // It waits in the inventory; Dive says so, unless that is to be left out.
    static void AddCoffinToInventory(const std::string& iapStoreName, const std::string& itemName,
                                     bool ignoreDialogues);
    // The same as AddCoffin; ignoring dialogues is not to reveal it.
    static void AddChristmasFurniture(const std::string& source, const std::string& itemName, bool ignoreDialogues);
    // The event's store opens at a new piece, and who sells it says a word.
    static void IntroduceShopItem(const RuredItem* kitty, const ShopItem* shopItem);
};

}  // namespace game
