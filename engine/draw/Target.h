#pragma once
// Where drawing goes: a texture that can be shown and read back, with the highest row first, as in a bitmap. The screen
// counts its rows from the lowest on, so it gets finished pictures only, as copies.

#include <optional>
#include <vector>

#include "engine/draw/Picture.h"
#include "engine/draw/PixelParts.h"

namespace engine {

struct Target {
    unsigned framebuffer = 0;  // none is the screen
    int width = 0, height = 0;  // in pixels

    // Sends what is drawn next here.
    void Bind() const;

    // Puts what has been drawn here, or parts of it, on a target of the same size, which is bound then.
    void CopyTo(const Target& other) const { CopyTo(other, {{0, 0, width, height}}); }
    void CopyTo(const Target& other, const std::vector<PixelPart>& parts) const;

    // What has been drawn here.
    Bitmap ReadPixels() const;
};

// A texture that can be drawn to.
class TextureTarget {
public:
    enum class Kind {
        picture,   // of things that hide each other, by a depth of its own
        kept,      // the same, as the screen orders its bytes: what is copied to others of its kind needs no conversion
        keptFlat,  // the same without a depth
    };
    TextureTarget(int width, int height, Kind kind = Kind::picture);

    operator Target() const { return {framebuffer, texture->Width(), texture->Height()}; }
    Picture Shown() const { return {texture}; }
    Bitmap ReadPixels() const { return Target(*this).ReadPixels(); }

    // Says that it shows something else than before, to whoever keeps a picture of it.
    void CountChange() { texture->CountChange(); }

private:
    std::shared_ptr<Texture> texture;
    std::optional<GlRenderbuffer> depth;
    GlFramebuffer framebuffer;
};

}  // namespace engine
