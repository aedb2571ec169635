/*
 * Keeps one picture at a time and shows a fallback where it is missing. The other SetSprite
 * overloads and SetSpriteAsTransparent all end in the one that takes a wrapper: it notes the
 * fallback, clears what was held, keeps the new wrapper and then asks the callback to show it. The
 * wrapper carries the ownership, so dropping it gives the picture back.
 */
#include "game/ui/pictures/ManagedSprite.h"

#include "game/ui/pictures/SpriteManager.h"

namespace game {

SpriteRef ManagedSprite::TransparentSprite() const {
    return SpriteManager::TransparentSprite();
}

SpriteRef ManagedSprite::GetSafeFallback(SpriteRef sprite) {
    return sprite ? sprite : SpriteManager::TransparentSprite();
}

// The new picture is loaded before the old one is dropped: setting the same path again takes its
// count from 1 to 2 and back to 1, so it stays in memory. Where the fallback is shown instead, the
// answer is still false.
bool ManagedSprite::SetSprite(SpriteWrapper managedSpriteWrapper) {
    if (cleanUpCalled) return false;
    SetFallbackSprite(managedSpriteWrapper.FallbackSprite());
    const SpriteRef sprite = managedSpriteWrapper.Sprite();
    if (!sprite && UseFallbackSprite(managedSpriteWrapper.LoadOrigin())) return false;
    if (LoadedSprite()) ClearSprite(false);
    if (!sprite) return false;
    loaded = std::move(managedSpriteWrapper);
    return onSpriteSet && onSpriteSet(sprite);
}

bool ManagedSprite::SetSprite(const std::string& resourcePath, SpriteRef fallback) {
    return SetSprite(SpriteWrapper(resourcePath, std::move(fallback)));
}

bool ManagedSprite::SetSprite(const std::filesystem::path& applicationDataPath,
                              const std::function<void()>& onSpriteCreate,
                              const std::function<void()>& onSpriteCreateFailed, const SpriteRef& fallback) {
    SpriteRef sprite = SpriteManager::CreateSprite(applicationDataPath, onSpriteCreate, onSpriteCreateFailed, fallback);
    // On failure CreateSprite hands back the fallback, which was not made for this user.
    const bool made = sprite && sprite != fallback;
    return SetSprite(SpriteWrapper(std::move(sprite), made ? LoadOrigins::Texture : LoadOrigins::Preloaded, fallback));
}

bool ManagedSprite::SetSpriteAsTransparent() {
    return SetSprite(SpriteWrapper(TransparentSprite(), LoadOrigins::Preloaded));
}

bool ManagedSprite::SetFallbackSprite(SpriteRef sprite) {
    if (sprite && !SpriteManager::IsTransparent(sprite))
        spriteFallbackType = SpriteFallbackTypes::Other;
    else
        spriteFallbackType = TransparentSprite() ? SpriteFallbackTypes::Transparent : SpriteFallbackTypes::None;
    fallbackSprite = std::move(sprite);
    return true;
}

// Whether the fallback is shown now. What nobody owns has none.
bool ManagedSprite::UseFallbackSprite(LoadOrigins loadOrigin) {
    // SetSprite and this method call each other; the origin None, given to the transparent sprite
    // below, stops that.
    if (loadOrigin == LoadOrigins::None || spriteFallbackType == SpriteFallbackTypes::None) return false;
    if (spriteFallbackType == SpriteFallbackTypes::Other)
        SetSprite(SpriteWrapper(fallbackSprite, LoadOrigins::Preloaded, SpriteManager::TransparentSprite()));
    else
        SetSprite(SpriteWrapper(TransparentSprite(), LoadOrigins::None));
    return true;
}

void ManagedSprite::ClearSprite(bool onCleanUp) {
    if (onClearSprite && !onClearSprite(onCleanUp) && onClearSpriteFailed) onClearSpriteFailed();
    loaded = {};
}

bool ManagedSprite::CleanUp() {
    if (!LoadedSprite()) return false;
    // Set before the callback runs, so that a picture set from within it is refused.
    cleanUpCalled = true;
    ClearSprite(true);
    return true;
}

}  // namespace game
