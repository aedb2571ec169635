#pragma once
// A picture on its way to whoever shows it, and where it came from. One that was loaded is counted once from here on,
// and given back when its last holder ends: moved on it stays loaded, and dropped it can't leak.

#include <memory>
#include <string>

#include "engine/interface/Sprite.h"

namespace game {

// What an image shows; none where there is nothing.
using SpriteRef = std::shared_ptr<const engine::Sprite>;

// How large the picture of a thing is to be: GetParameterWrapper(cat, asThumbnail).
constexpr bool asThumbnail = true, inFull = false;

// How a picture is given back.
enum class LoadOrigins {
    None,       // nobody owns it
    Resources,  // loaded by its path: what was loaded leaves memory with its last user
    Texture,    // made of an image file for one user: goes with that one
    Preloaded,  // always there
};

class SpriteWrapper {
public:
    SpriteWrapper() = default;
    // Loads a picture by its path, such as "Treats/Cookie". Without one, or where it can't be found, the fallback is
    // shown, and without that something transparent.
    explicit SpriteWrapper(const std::string& resourcePath, SpriteRef fallbackSprite = {});
    // Takes over a picture that was loaded already.
    SpriteWrapper(SpriteRef sprite, LoadOrigins loadOrigin, SpriteRef fallbackSprite = {});

    SpriteWrapper(SpriteWrapper&& other) noexcept;
    SpriteWrapper& operator=(SpriteWrapper&& other) noexcept;
    ~SpriteWrapper();

    const SpriteRef& Sprite() const { return sprite; }
    LoadOrigins LoadOrigin() const { return loadOrigin; }
    const SpriteRef& FallbackSprite() const { return fallbackSprite; }

private:
    SpriteRef sprite;
    LoadOrigins loadOrigin = LoadOrigins::None;
    SpriteRef fallbackSprite;
};

}  // namespace game
