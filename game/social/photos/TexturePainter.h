#pragma once
// Stamps pictures onto a canvas, each at a place, in a size, turned and tinted, and gives the result back as one
// picture. Only where something is drawn.
//
//     TexturePainter painter({1920, 1440}, Color(1, 1, 1));
//     painter.PaintTexture(star, {960, 720}, Color(1, 1, 1), 200, 30);
//     const std::shared_ptr<const Sprite> painted = painter.BakeToTexture2D("Edited_Photo");

#include <optional>

#include "engine/draw/PictureBatch.h"
#include "engine/interface/Sprite.h"

namespace game {

class TexturePainter {
public:
    using Texture = engine::Picture;
    using Vector2 = engine::Vector2;
    using Color = engine::Color;

    struct BrushData {
        Texture texture;
        float size = 1;      // of its longer side, in pixels
        float rotation = 0;  // in degrees, clockwise
        Color colour{};      // multiplies that of the texture: white leaves it as it is
    };

    // Throws std::invalid_argument for a canvas without pixels.
    TexturePainter(glm::ivec2 resolution, const Color& initialClearColour);

    const glm::ivec2& TextureResolution() const { return resolution; }
    // A single white pixel.
    const Texture& Pixel() const { return pixel; }

    // --- Painting. Places are in pixels, counted from the lower left corner.

    BrushData currentBrush;
    void PaintBrush(const Vector2& position) { PaintBrush(currentBrush, position); }
    void PaintBrush(const BrushData& brush, const Vector2& position) { Stamp(brush, position, {1, 1}); }
    void PaintTexture(const Texture& texture, const Vector2& position, const Color& colour, float size, float rotation);
    // All of the canvas, as the texture's shape allows, with so many copies of it side by side and above each other.
    void FillTiling(const Texture& texture, const Vector2& tiling, const Color& colour, float rotation);
    void ClearTexture(const Color& colour);

    // --- The result. Whoever gives it no name finds the canvas's in it.

    std::shared_ptr<const engine::Sprite> BakeToTexture2D(const std::string& name = "") const;
    // Gives the canvas back. Nothing can be painted from then on.
    void Destroy() { canvas.reset(); }

private:
    void Stamp(const BrushData& brush, const Vector2& position, const Vector2& tiling);

    glm::ivec2 resolution;
    Texture pixel;
    std::optional<engine::TextureTarget> canvas;
    engine::PictureBatch batch;
};

}  // namespace game
