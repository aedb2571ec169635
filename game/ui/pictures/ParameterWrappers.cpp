/*
 * Wraps the fallback, or the transparent sprite, as Preloaded, so that dropping the wrapper
 * releases no counted picture.
 */
#include "game/ui/pictures/ParameterWrappers.h"

#include "game/ui/pictures/ManagedSprite.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

SpriteWrapper FallbackWrapper(SpriteRef fallbackSprite) {
    return {ManagedSprite::GetSafeFallback(std::move(fallbackSprite)), LoadOrigins::Preloaded,
            SpriteManager::TransparentSprite()};
}

}  // namespace game
