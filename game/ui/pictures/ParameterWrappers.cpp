#include "game/ui/pictures/ParameterWrappers.h"

#include "game/ui/pictures/ManagedSprite.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

SpriteWrapper FallbackWrapper(SpriteRef fallbackSprite) {
    return {ManagedSprite::GetSafeFallback(std::move(fallbackSprite)), LoadOrigins::Preloaded,
            SpriteManager::TransparentSprite()};
}

SpriteWrapper GetParameterWrapper(const std::filesystem::path& applicationDataPath,
                                  const std::function<void()>& onSpriteCreate,
                                  const std::function<void()>& onSpriteCreateFailed, SpriteRef fallbackSprite) {
    SpriteRef sprite = SpriteManager::CreateSprite(applicationDataPath, onSpriteCreate, onSpriteCreateFailed);
    if (!sprite) return FallbackWrapper(std::move(fallbackSprite));
    return {std::move(sprite), LoadOrigins::Texture, std::move(fallbackSprite)};
}

}  // namespace game
