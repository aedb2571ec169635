/*
 * Supplies the name term, quantity and ownership test of furniture, asking the item manager who
 * owns what.
 */
#include "game/economy/catalogue/ShopFurnitureItem.h"

#include "game/economy/ItemManager.h"

namespace game {

std::string ShopFurnitureItem::NameTerm() const {
    return "ShopItems/Furniture/" + UniqueTranslationKey() + "/Name";
}

// A findable piece gives 1 whatever its stored quantity, unless it belongs to a special event.
int ShopFurnitureItem::Quantity() const {
    return findable && !IsSpecialEventItem() ? 1 : ShopItem::Quantity();
}

// Also false for null or while there is no manager.
bool ShopFurnitureItem::IsOwned(const ShopItem* shopItem) {
    const ItemManager* items = ItemManager::Instance();
    return shopItem && items && items->GetItemOwned(shopItem->ItemId());
}

}  // namespace game
