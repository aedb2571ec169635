#include "game/economy/catalogue/ShopItemUnlockedCondition.h"

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopItem.h"

namespace game {

namespace {
[[maybe_unused]] const bool known = (engine::Subclasses<ConditionalObject>::Add<ShopItemUnlockedCondition>(), true);
}

bool ShopItemUnlockedCondition::MeetsCondition() const {
    const ShopItem* item = ShopCatalogue::Find(shopItem);
    return item && !item->ItemLocked();
}

}  // namespace game
