#pragma once
// The pictures of what the catalogues hold:
//
//     image->SetSprite(GetParameterWrapper(sofa, asThumbnail));
//
// For no item, and where a picture is missing, the fallback is shown, or nothing.

#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class MaterialItem;
class ShopItem;

// Furniture and hats, large or as a thumbnail.
SpriteWrapper GetParameterWrapper(const ShopItem* shopItem, bool thumbnail, SpriteRef fallbackSprite = {});
SpriteWrapper GetParameterWrapper(const MaterialItem* hardwareItem, SpriteRef fallbackSprite = {});

// The place of a piece of furniture or a hat in its catalogue.
size_t PlaceInCatalogue(const ShopItem& item);
// The colours of what lies behind a piece of furniture or a hat. Each keeps its own wherever it is shown.
std::string TileColors(const ShopItem& item);

}  // namespace game
