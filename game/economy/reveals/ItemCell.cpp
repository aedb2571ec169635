/*
 * Fills a preview cell from a reward: the kind of reward, found by casting, decides on the picture
 * and on who is asked whether the player owns it.
 */
#include "game/economy/reveals/ItemCell.h"

#include "game/cats/CatPictures.h"
#include "game/cats/RuredItem.h"
#include "game/economy/ItemManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

REGISTER_COMPONENT(ItemCell)

void ItemCell::Configure(const BaseReward& reward) {
    const auto* cat = dynamic_cast<const CatReward*>(&reward);
    const auto* furniture = dynamic_cast<const FurnitureReward*>(&reward);
    if (cat) {
        item->SetSprite(GetParameterWrapper(cat->RuredItem, inFull));
        found->SetActive(RuredItem::IsOwned(cat->RuredItem));
    } else if (furniture) {
        item->SetSprite(GetParameterWrapper(furniture->ShopItem(), inFull));
        found->SetActive(ItemManager::Instance()->GetItemOwned(furniture->ShopItem()));
    } else {
        // Another kind of reward clears both parts, so a cell that is configured again does not
        // keep its former picture or mark.
        item->SetSpriteAsTransparent();
        found->SetActive(false);
    }
}

}  // namespace game
