#pragma once
// Holds the picture that something shows, and gives it back when another one comes or its owner goes. Whoever shows it
// is told through callbacks.

#include <functional>
#include <set>

#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class ManagedSprite {
public:
    using ParameterWrapper = SpriteWrapper;

    enum class SpriteFallbackTypes { None, Transparent, Other };

    // Show no picture any more; for good if `onCleanup`. Answers whether the held one was shown.
    using OnClearSprite = std::function<bool(bool onCleanup)>;
    using OnClearSpriteFailed = std::function<void()>;
    // Show this picture. Its answer is that of SetSprite.
    using OnSpriteSet = std::function<bool(const SpriteRef& sprite)>;

    ManagedSprite() = default;
    virtual ~ManagedSprite() = default;

    // --- What it holds. False when the picture isn't shown: there is none, or nobody to show it.

    bool SetSprite(SpriteWrapper managedSpriteWrapper);
    bool SetSprite(const std::string& resourcePath, SpriteRef fallbackSprite = {});
    // A PNG file; see SpriteManager::CreateSprite.
    bool SetSprite(const std::filesystem::path& applicationDataPath, const std::function<void()>& onSpriteCreate,
                   const std::function<void()>& onSpriteCreateFailed, const SpriteRef& fallbackSprite = {});
    bool SetSpriteAsTransparent();

    const SpriteRef& LoadedSprite() const { return loaded.Sprite(); }
    LoadOrigins LoadOrigin() const { return loaded.LoadOrigin(); }

    // --- What is shown where a picture is missing

    virtual SpriteRef TransparentSprite() const;
    virtual bool SetFallbackSprite(SpriteRef sprite);
    virtual SpriteRef GetFallbackSprite() const { return fallbackSprite; }
    // The sprite, or a transparent one.
    static SpriteRef GetSafeFallback(SpriteRef sprite);

    // --- Who shows it

    void SetOnClearSpriteDelegate(OnClearSprite callback) { onClearSprite = std::move(callback); }
    void SetOnClearSpriteFailedDelegate(OnClearSpriteFailed callback) { onClearSpriteFailed = std::move(callback); }
    void SetOnSpriteSetDelegate(OnSpriteSet callback) { onSpriteSet = std::move(callback); }

    // Its owner goes: gives back what it holds, and from then on whatever still comes. One that holds nothing stays
    // open, and returns false.
    bool CleanUp();

private:
    bool UseFallbackSprite(LoadOrigins loadOrigin);
    void ClearSprite(bool onCleanUp);

    OnClearSprite onClearSprite;
    OnClearSpriteFailed onClearSpriteFailed;
    OnSpriteSet onSpriteSet;
    SpriteFallbackTypes spriteFallbackType = SpriteFallbackTypes::None;
    SpriteWrapper loaded;
    SpriteRef fallbackSprite;
    bool cleanUpCalled = false;
};

}  // namespace game
