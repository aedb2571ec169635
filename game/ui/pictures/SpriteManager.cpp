/*
 * Hands out pictures through static functions that look for the one instance first and answer with
 * null, false or the fallback without it; CreateSprite needs no instance. Pictures loaded by path
 * are counted on the way out and uncounted by ReleaseResourceSprite. The counter holds them
 * strongly while PictureFolders holds them weakly, so it is the count that keeps them loaded.
 */
#include "game/ui/pictures/SpriteManager.h"

#include "engine/content/ComponentTypes.h"
#include "engine/paint/Png.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(SpriteManager)

SpriteRef SpriteManager::TransparentSprite() {
    return InstanceIsNull() ? nullptr : Instance()->transparentSprite;
}

bool SpriteManager::IsTransparent(const SpriteRef& sprite) {
    // Without the manager the transparent sprite is null too; the first test keeps a null sprite
    // from matching it.
    return sprite && sprite == TransparentSprite();
}

SpriteRef SpriteManager::GetPreloadedSprite(const std::string& spriteName, SpriteRef fallbackSprite) {
    if (InstanceIsNull()) return fallbackSprite;
    for (const SpriteRef& sprite : Instance()->commonSprites)
        if (sprite && sprite->Name() == spriteName) return sprite;
    return fallbackSprite;
}

SpriteRef SpriteManager::GetResourceSprite(const std::string& spriteResourcePath) {
    if (InstanceIsNull() || spriteResourcePath.empty()) return nullptr;
    SpriteRef sprite = Instance()->folders.Load(spriteResourcePath);
    Instance()->resourceTextureCounter.IncreaseTextureCount(sprite);
    return sprite;
}

bool SpriteManager::ReleaseResourceSprite(const SpriteRef& sprite) {
    if (InstanceIsNull() || !sprite) return false;
    Instance()->resourceTextureCounter.DecreaseTextureCount(sprite);
    return true;
}

void SpriteManager::ForEachResourceTexture(const TextureCounter::NameAndCountDelegate& callback) {
    if (!InstanceIsNull()) Instance()->resourceTextureCounter.ForEach(callback);
}

SpriteRef SpriteManager::CreateSprite(const std::filesystem::path& path, const std::function<void()>& onSpriteCreate,
                                      const std::function<void()>& onSpriteCreateFailed, SpriteRef fallbackSprite) {
    std::optional<Bitmap> bitmap;
    if (std::filesystem::exists(path)) {
        // Runs as soon as the file exists, so a file that yields no bitmap triggers both
        // callbacks.
        if (onSpriteCreate) onSpriteCreate();
        bitmap = ReadPng(path);
    }
    if (bitmap) return std::make_shared<Sprite>(path.filename(), std::move(*bitmap));
    if (onSpriteCreateFailed) onSpriteCreateFailed();
    return fallbackSprite;
}

}  // namespace game
