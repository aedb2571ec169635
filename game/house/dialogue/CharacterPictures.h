#pragma once
// The pictures of those who speak to the player:
//
//     image->SetSprite(GetParameterWrapper(character, asThumbnail));
//
// Large, they stand at the left of what they say; all are seen from equally far away. Small, they are cut round, to
// fill a disc. Cats have a face for each expression.

#include "game/house/dialogue/DialogueComponent.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class CharacterItem;

// For nobody the fallback is shown, or nothing.
SpriteWrapper GetParameterWrapper(const CharacterItem* characterItem, bool thumbnail, SpriteRef fallbackSprite = {});

}  // namespace game
