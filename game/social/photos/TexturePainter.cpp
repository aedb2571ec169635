/*
 * Paints by way of one function, Stamp, which scales, turns and tints a texture and draws it as a
 * grid of tiles around a point. Single stamps use a grid of one by one, and clearing stretches a
 * white pixel over the canvas. Baking reads the pixels back and leaves the canvas open for more
 * painting.
 */
#include "game/social/photos/TexturePainter.h"

#include <stdexcept>

#include "engine/core/Log.h"

namespace game {

using namespace engine;

namespace {
constexpr const char* canvasName = "TexturePainter_Texture";
}

TexturePainter::TexturePainter(glm::ivec2 resolution, const Color& initialClearColour) : resolution(resolution) {
    if (resolution.x <= 0 || resolution.y <= 0)
        throw std::invalid_argument("RenderTextureResolution must be positive, non-zero values.");
    canvas.emplace(resolution.x, resolution.y);
    Bitmap white(1, 1);
    // Four channels at 255 make opaque white, so the tint alone decides the colour.
    white.pixels.assign(4, 255);
    pixel.texture = std::make_shared<engine::Texture>(white);
    currentBrush.texture = pixel;
    // This comes last, as it draws with the pixel onto the canvas.
    ClearTexture(initialClearColour);
}

void TexturePainter::PaintTexture(const Texture& texture, const Vector2& position, const Color& colour, float size,
                                  float rotation) {
    Stamp({texture, size, rotation, colour}, position, {1, 1});
}

void TexturePainter::ClearTexture(const Color& colour) {
    FillTiling(Pixel(), {1, 1}, colour, 0);
}

// Unturned, the size is the canvas's longer side. On 1920 by 1440, a square texture covers 1920 by
// 1920 around the middle, and 240 pixels hang over both above and below.
void TexturePainter::FillTiling(const Texture& texture, const Vector2& tiling, const Color& colour, float rotation) {
    const auto longer = static_cast<float>(std::max(resolution.x, resolution.y));
    const float angle = std::fmod(glm::radians(rotation), glm::half_pi<float>());
    Stamp({texture, std::cos(angle) * longer + std::sin(angle), rotation, colour}, Vector2(resolution) / 2.f, tiling);
}

void TexturePainter::Stamp(const BrushData& brush, const Vector2& position, const Vector2& tiling) {
    if (!canvas)
        return Log::Error(
            "Attempting to use TexturePainter after Destroy called, you need to create a new TexturePainter if you've "
            "called destroy on this one.");
    if (!brush.texture.texture)
        return Log::Error(
            "Unable to paint with null texture, either make sure to supply a texture directly, or if using brushData "
            "ensure brushTexture is set.");
    const Vector2 shape(brush.texture.Width(), brush.texture.Height());
    // Keeps the proportions: a texture of 200 by 100 with size 50 becomes 50 by 25.
    const Vector2 size = shape * (brush.size / std::max(shape.x, shape.y));
    const float angle = glm::radians(brush.rotation);
    PictureBatch::Style style{.tint = brush.colour};
    // On the canvas y goes down, and what turns from x to y turns clockwise.
    style.place = FlatMatrix(Vector2(std::cos(angle), std::sin(angle)), Vector2(-std::sin(angle), std::cos(angle)),
                             Vector2(position.x, static_cast<float>(resolution.y) - position.y));
    // Tiling may be fractional. With 2.5 across and a width of 100, tiles are 40 wide, and the
    // third is cut to 20.
    const Vector2 tile = size / tiling;
    batch.Begin(*canvas);
    for (float up = 0; up < tiling.y; ++up)
        for (float right = 0; right < tiling.x; ++right) {
            // The last ones may have room for a part of the picture only.
            const Vector2 part = glm::min(tiling - Vector2(right, up), 1.f);
            // Rows are stacked from the bottom up, so a cut row keeps the lower part of the
            // picture.
            const Rect seen{0, (1 - part.y) * shape.y, part.x * shape.x, part.y * shape.y};
            batch.Draw(brush.texture.Cut(seen),
                       {right * tile.x - size.x / 2, size.y / 2 - (up + part.y) * tile.y, part.x * tile.x,
                        part.y * tile.y},
                       style);
        }
    batch.End();
}

// Throws after Destroy, whereas painting then only logs an error.
std::shared_ptr<const Sprite> TexturePainter::BakeToTexture2D(const std::string& name) const {
    if (!canvas) throw std::logic_error("This TexturePainter has no canvas any more");
    return std::make_shared<Sprite>(name.empty() ? canvasName + std::string("_Tex2D") : name, canvas->ReadPixels());
}

}  // namespace game
