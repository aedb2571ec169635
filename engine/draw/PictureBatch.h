#pragma once
// Draws flat pictures on top of whatever the target shows, first come, first below. Pictures of one texture that
// follow each other cost one call of the driver, so hundreds of them from an atlas are cheap.

#include <vector>

#include "engine/draw/PictureList.h"
#include "engine/draw/Shader.h"
#include "engine/draw/Target.h"

namespace engine {

class PictureBatch {
public:
    using Style = PictureList::Style;

    PictureBatch();

    // Starts drawing. The target's top left corner is (0, 0), and each pixel one unit wide.
    void Begin(const Target& to) { target = to; }
    void Draw(const Picture& picture, const Rect& where, const Style& style) { pictures.Add(picture, where, style); }
    void Draw(const Picture& picture, const Rect& where) { Draw(picture, where, Style{}); }
    // Hands everything to the driver.
    void End();

    // Draws a whole list, as far as it lies in these parts of the target.
    void Draw(const PictureList& list, const Target& to, const std::vector<PixelPart>& parts);

    // How many calls of the driver the last pictures took.
    int CallCount() const { return callCount; }

private:
    void DrawPart(const PictureList& list, const PixelPart& part);
    // Hands over the triangles that are in order, all of one texture.
    void Flush(const Texture* texture);

    Target target;
    PictureList pictures;
    Shader shader;
    GlVertexArray layout;
    GlBuffer cornerBuffer, orderBuffer;
    std::vector<uint32_t> order;  // three corners a triangle
    int callCount = 0;
};

}  // namespace engine
