#pragma once
// What is drawn flat on the screen: a texture, or the part of one that a small picture shares with others.

#include <memory>

#include "engine/draw/Texture.h"
#include "engine/math/Rect.h"

namespace engine {

struct Picture {
    std::shared_ptr<const Texture> texture;  // none: a plain white picture
    Rect part{0, 0, 1, 1};                   // of the texture, whose width and height count as 1

    // The size in pixels.
    float Width() const { return texture ? std::abs(part.width) * static_cast<float>(texture->Width()) : 1; }
    float Height() const { return texture ? std::abs(part.height) * static_cast<float>(texture->Height()) : 1; }

    // A part of this picture, given in its pixels.
    Picture Cut(const Rect& pixels) const {
        float x = part.width / Width(), y = part.height / Height();
        return {texture, {part.x + pixels.x * x, part.y + pixels.y * y, pixels.width * x, pixels.height * y}};
    }
};

}  // namespace engine
