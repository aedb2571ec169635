/*
 * Keeps the set of lasting products in step with a comma-separated list in the player's values.
 * Read replaces the set, Add extends it, and nothing is stored until Save is called.
 */
#include "game/shop/purchases/OwnedProducts.h"

#include "game/app/persist/CVPlayerPrefs.h"
#include "game/shop/purchases/CVIAPManager.h"

namespace game {

void OwnedProducts::Read() {
    names.clear();
    for (const std::string& name : CVPlayerPrefs::GetStringArray(CVIAPManager::PURCHASED_ITEMS_KEY, ","))
        if (CVIAPManager::GetItem(name))
            Add(name);
        else if (!name.empty())
            names.insert(name);
}

void OwnedProducts::Save() const {
    CVPlayerPrefs::SetStringArray(CVIAPManager::PURCHASED_ITEMS_KEY, {names.begin(), names.end()}, ",");
}

void OwnedProducts::Add(const std::string& itemName) {
    const IAPItem* item = CVIAPManager::GetItem(itemName);
    if (!item || item->productType == Purchasing::ProductType::Consumable) return;
    names.insert(itemName);
    for (const std::string& part : item->subPurchases) Add(part);
}

}  // namespace game
