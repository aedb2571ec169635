#include "game/economy/ItemPictures.h"

#include "game/economy/catalogue/ShopItem.h"
#include "game/economy/materials/MaterialItem.h"
#include "game/ui/pictures/ParameterWrappers.h"

namespace game {

SpriteWrapper GetParameterWrapper(const ShopItem* shopItem, bool thumbnail, SpriteRef fallbackSprite) {
    if (!shopItem) return FallbackWrapper(std::move(fallbackSprite));
    return SpriteWrapper(shopItem->GetSpriteResourcePath(thumbnail), std::move(fallbackSprite));
}

SpriteWrapper GetParameterWrapper(const MaterialItem* hardwareItem, SpriteRef fallbackSprite) {
    if (!hardwareItem) return FallbackWrapper(std::move(fallbackSprite));
    return SpriteWrapper(hardwareItem->ImageResourcePath(), std::move(fallbackSprite));
}

}  // namespace game
