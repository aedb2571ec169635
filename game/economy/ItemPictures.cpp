/*
 * Wraps the pictures of shop and material items together with a fallback, and derives tile colours
 * from an item's position in its catalogue. Because the position chooses the colours, inserting or
 * moving a catalogue row can change the tiles of the items after it.
 */
#include "game/economy/ItemPictures.h"

#include "engine/Engine.h"
#include "engine/paint/Theme.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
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

size_t PlaceInCatalogue(const ShopItem& item) {
    // Entries are compared by address, so the item must be the catalogue's own object and not a
    // copy. One that isn't found gives the size of the list: 3 for a catalogue of three, whose
    // real places are 0 to 2.
    const auto placeIn = [&](const auto& catalogue) {
        return static_cast<size_t>(std::find(catalogue.begin(), catalogue.end(), &item) - catalogue.begin());
    };
    const bool isHat = item.ItemCategory() == ItemCategories::Hat;
    return isHat ? placeIn(ShopCatalogue::Hats()) : placeIn(ShopCatalogue::Furniture());
}

std::string TileColors(const ShopItem& item) {
    return engine::Engine::Current().interface.Look().TileColors(PlaceInCatalogue(item));
}

}  // namespace game
