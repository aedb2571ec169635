#pragma once
// Where drawing goes: the screen, or a texture that can be shown and read back.

#include <vector>

#include "engine/draw/Picture.h"
#include "engine/draw/PixelParts.h"

namespace engine {

struct Target {
    unsigned framebuffer = 0;
    int width = 0, height = 0;  // in pixels

    // Sends what is drawn next here.
    void Bind() const;

    // Puts what has been drawn here, or parts of it, on a target of the same size, which is bound then.
    void CopyTo(const Target& other) const { CopyTo(other, {{0, 0, width, height}}); }
    void CopyTo(const Target& other, const std::vector<PixelPart>& parts) const;

    // What has been drawn here.
    Bitmap ReadPixels() const;
};

// A texture that can be drawn to, with a depth of its own.
class TextureTarget {
public:
    TextureTarget(int width, int height);

    operator Target() const { return {framebuffer, texture->Width(), texture->Height()}; }
    Picture Shown() const { return {texture, {0, 1, 1, -1}}; }  // the driver draws from the bottom up
    Bitmap ReadPixels() const { return Target(*this).ReadPixels(); }

private:
    std::shared_ptr<Texture> texture;
    GlRenderbuffer depth;
    GlFramebuffer framebuffer;
};

}  // namespace engine
