/*
 * Works out an entry's texts, picture paths and limits from its own data, the player's level and
 * the house. ItemLocked and Quantity both make an exception for what a daily reward gave before
 * its level.
 */
#include "game/economy/catalogue/ShopItem.h"

#include "game/economy/ItemManager.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/ui/panels/Translation.h"

namespace game {

std::string ShopItem::ItemName() const {
    return Translation::Get(NameTerm());
}

std::string ShopItem::PicturePath(std::string_view folder, bool thumbnail, const std::string& picture) {
    return std::string(folder) + (thumbnail ? "/Thumbs/" : "/") + picture;
}

std::string ShopItem::GetSpriteResourcePath(bool thumbnail) const {
    return PicturePath("ShopItemImages", thumbnail, itemId);
}

// At level 3 an item for level 5 is locked, unless a daily reward gave it and IsFreeItem agrees.
// Without an ItemManager it stays locked.
bool ShopItem::ItemLocked() const {
    if (PlayerLevel::Now() >= minimumLevel) return false;
    const ItemManager* items = ItemManager::Instance();
    return !(dailyRewardUnlocked && items && items->IsFreeItem(this));
}

int ShopItem::Quantity() const {
    // Given early, one copy is the limit even if quantity is 4; from the minimum level on,
    // quantity counts again.
    return dailyRewardUnlocked && PlayerLevel::Now() < minimumLevel ? 1 : quantity;
}

int ShopItem::GetCount() const {
    return ItemManager::House().CountInAllRooms(itemId);
}

}  // namespace game
