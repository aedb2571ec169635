/*
 * Ties one counted use of a loaded picture to the life of one wrapper.
 */
#include "game/ui/pictures/SpriteWrapper.h"

#include "game/ui/pictures/SpriteManager.h"

namespace game {

SpriteWrapper::SpriteWrapper(const std::string& resourcePath, SpriteRef fallbackSprite)
    : SpriteWrapper(SpriteManager::GetResourceSprite(resourcePath), LoadOrigins::Resources, std::move(fallbackSprite)) {
}

SpriteWrapper::SpriteWrapper(SpriteRef sprite, LoadOrigins loadOrigin, SpriteRef fallbackSprite)
    : sprite(std::move(sprite)), loadOrigin(loadOrigin), fallbackSprite(std::move(fallbackSprite)) {}

SpriteWrapper::SpriteWrapper(SpriteWrapper&& other) noexcept {
    *this = std::move(other);
}

// Swapping hands the old picture to the other wrapper, which releases it when it ends. A wrapper
// moved into a new one is left empty with the origin None, so nothing is released twice.
SpriteWrapper& SpriteWrapper::operator=(SpriteWrapper&& other) noexcept {
    std::swap(sprite, other.sprite);
    std::swap(loadOrigin, other.loadOrigin);
    std::swap(fallbackSprite, other.fallbackSprite);
    return *this;
}

SpriteWrapper::~SpriteWrapper() {
    if (loadOrigin == LoadOrigins::Resources) SpriteManager::ReleaseResourceSprite(sprite);
}

}  // namespace game
