#pragma once
// Each kind of thing has its picture beside its type, as an overload of GetParameterWrapper: ItemPictures.h has those
// of furniture and hats, CatPictures.h those of cats. What they have in common stands here; a thing whose picture lies
// at a path needs only a SpriteWrapper.

#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

// For a thing that isn't there: the fallback, or nothing to see.
SpriteWrapper FallbackWrapper(SpriteRef fallbackSprite = {});

}  // namespace game
