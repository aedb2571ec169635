/*
 * Asks the hat manager whether a hat is owned, and answers no while there is none.
 */
#include "game/economy/catalogue/ShopHatItem.h"

#include "game/cats/HatManager.h"

namespace game {

bool ShopHatItem::IsHatOwned(const ShopHatItem* hat) {
    HatManager* hats = HatManager::Instance();
    return hats && hats->GetHatOwned(hat);
}

}  // namespace game
