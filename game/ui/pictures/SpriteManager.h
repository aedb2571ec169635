#pragma once
// Where pictures of things come from: loaded by the path that code builds for them, made of an image file, or always
// there under a name. Without the manager there are none.

#include <filesystem>

#include "game/app/modules/PersistentSingleton.h"
#include "game/ui/pictures/PictureFolders.h"
#include "game/ui/pictures/TextureCounter.h"

namespace game {

class SpriteManager : public PersistentSingleton<SpriteManager> {
public:
    static SpriteRef TransparentSprite();
    static bool IsTransparent(const SpriteRef& sprite);

    // A picture that is always there, such as "MainCoin"; the fallback when there is none of that name.
    static SpriteRef GetPreloadedSprite(const std::string& spriteName, SpriteRef fallbackSprite = {});

    // --- Pictures by their path. content/pictures says how they are drawn.

    // None where nothing is found. Each one that was found must be released once: let a SpriteWrapper do it.
    static SpriteRef GetResourceSprite(const std::string& spriteResourcePath);
    static bool ReleaseResourceSprite(const SpriteRef& sprite);
    // Tells how often each picture is in use.
    static void ForEachResourceTexture(const TextureCounter::NameAndCountDelegate& callback);

    // --- Pictures from image files

    // The picture in a PNG file. The first action runs before it is loaded, the second when there is no such picture;
    // the fallback comes back then.
    static SpriteRef CreateSprite(const std::filesystem::path& path, const std::function<void()>& onSpriteCreate = {},
                                  const std::function<void()>& onSpriteCreateFailed = {},
                                  SpriteRef fallbackSprite = {});

protected:
    std::vector<SpriteRef> commonSprites;

    BOOST_DESCRIBE_CLASS(SpriteManager, (), (), (commonSprites), ())

private:
    SpriteRef transparentSprite = std::make_shared<engine::Sprite>("Transparent", engine::Bitmap(1, 1));
    PictureFolders folders;
    TextureCounter resourceTextureCounter;
};

}  // namespace game
