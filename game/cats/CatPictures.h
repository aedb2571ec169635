#pragma once
// The pictures of cats:
//
//     image->SetSprite(GetParameterWrapper(cat, asThumbnail));
//
// Common cats, and those of the weekly challenge, are shown by the portraits that the game took of them. One that is
// missing is taken at once. All cats wear their hats on them. The fallback is for cats without a look.

#include "game/cats/CustomRuredAttributes.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class RuredItem;

SpriteWrapper GetParameterWrapper(const CatRecord& customRuredAttributes, bool thumbnail,
                                  SpriteRef fallbackSprite = {});
// Without a fallback, a cat that nobody has described yet is a silhouette.
SpriteWrapper GetParameterWrapper(const RuredItem* ruredItem, bool thumbnail, SpriteRef fallbackSprite = {});
// The badge of a rarity.
SpriteWrapper GetParameterWrapper(Rarity rarity, SpriteRef fallbackSprite = {});

// How a cat's picture is given back.
LoadOrigins GetLoadOrigins(const CustomRuredAttributes* customRuredAttributes);

}  // namespace game
