#pragma once
// Draws flat pictures on top of whatever the target shows, first come, first below. Pictures of one texture that
// follow each other cost one call of the driver, so hundreds of them from an atlas are cheap.

#include <optional>
#include <vector>

#include "engine/draw/Picture.h"
#include "engine/draw/Shader.h"
#include "engine/draw/Target.h"
#include "engine/math/Color.h"

namespace engine {

class PictureBatch {
public:
    struct Style {
        FlatMatrix place{1};  // moves, turns and sizes the rectangle
        Color tint{};         // multiplies the picture's colours
        float opacity = 1;
        std::optional<Rect> clip{};  // on the target: what lies outside is not drawn
    };

    PictureBatch();

    // Starts drawing. The target's top left corner is (0, 0), its bottom right corner (width, height).
    void Begin(const Target& target, float width, float height);
    void Begin(const Target& target) { Begin(target, float(target.width), float(target.height)); }

    // Fills the rectangle with the picture; the picture without a texture gives a plain rectangle of the tint.
    void Draw(const Picture& picture, const Rect& where, const Style& style);
    void Draw(const Picture& picture, const Rect& where) { Draw(picture, where, Style{}); }

    // Hands everything to the driver.
    void End();

    // How many calls of the driver the last pictures took, from Begin to End.
    int CallCount() const { return callCount; }

private:
    struct Corner {
        Vector2 position, texturePlace;
        std::array<uint8_t, 4> color;
        float textured;  // 1, or 0 for a plain rectangle
    };

    void Flush();

    Target target;
    Vector2 size{1, 1};
    Shader shader;
    GlVertexArray layout;
    GlBuffer cornerBuffer, orderBuffer;
    std::vector<Corner> corners;
    std::vector<uint16_t> order;  // three corners a triangle
    std::shared_ptr<const Texture> texture;
    int callCount = 0;
};

}  // namespace engine
