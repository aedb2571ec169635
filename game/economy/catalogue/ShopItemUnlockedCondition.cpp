/*
 * Makes the condition known among the subclasses of ConditionalObject when the program starts, and
 * answers it by looking up the id in the catalogue.
 */
#include "game/economy/catalogue/ShopItemUnlockedCondition.h"

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"
#include "game/cats/HatManager.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopHatItem.h"

namespace game {

namespace {
[[maybe_unused]] const bool unlockedConditionKnown =
    (engine::Subclasses<ConditionalObject>::Add<ShopItemUnlockedCondition>(), true);
}

bool ShopItemUnlockedCondition::MeetsCondition() const {
    const ShopItem* item = ShopCatalogue::Find(shopItem);
    // Hats have their own record of what is unlocked, so ItemLocked is not asked for them; without
    // a HatManager the condition fails.
    if (const auto* hat = dynamic_cast<const ShopHatItem*>(item))
        return HatManager::Instance() && HatManager::Instance()->IsHatUnlocked(hat);
    // An unknown id ends here too, since the cast of a null pointer gives null, and counts as not
    // met.
    return item && !item->ItemLocked();
}

}  // namespace game
