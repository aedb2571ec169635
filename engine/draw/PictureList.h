#pragma once
// Flat pictures as they lie on top of each other, the lowest first, in pixels from the upper left corner. Whoever keeps
// what was drawn of one list learns where another one looks different.

#include <array>
#include <optional>
#include <vector>

#include "engine/draw/Picture.h"
#include "engine/draw/PixelParts.h"
#include "engine/math/Color.h"

namespace engine {

class PictureList {
public:
    struct Style {
        FlatMatrix place{1};  // moves, turns and sizes the rectangle
        Color tint{};         // multiplies the picture's colours
        float opacity = 1;
        std::optional<Rect> clip{};  // on the target: what lies outside is not drawn
    };

    // Fills the rectangle with the picture; the picture without a texture gives a plain rectangle of the tint.
    void Add(const Picture& picture, const Rect& where, const Style& style);
    void Clear();

    // Adds all pixels that don't look the same with the other list.
    void AddChangesSince(const PictureList& other, PixelParts& changed) const;

private:
    friend class PictureBatch;

    struct Corner {
        Vector2 position, texturePlace;
        std::array<uint8_t, 4> color;
        float textured;  // 1, or 0 for a plain rectangle

        bool operator==(const Corner&) const = default;
    };
    // A convex shape. It holds its texture, so that no other picture takes the place of this one there.
    struct Shape {
        std::shared_ptr<const Texture> texture;
        unsigned changes;  // of the texture
        uint32_t first, count;  // corners
        PixelPart part;         // around it
    };

    bool LooksLike(const Shape& own, const PictureList& other, const Shape& others) const;

    std::vector<Corner> corners;
    std::vector<Shape> shapes;
};

}  // namespace engine
