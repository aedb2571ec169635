#pragma once
// A picture held by the graphics driver, ready to be drawn.

#include "engine/draw/GlHandle.h"
#include "engine/paint/Bitmap.h"

namespace engine {

class Texture {
public:
    // A transparent picture.
    Texture(int width, int height);
    explicit Texture(const Bitmap& bitmap);

    int Width() const { return width; }
    int Height() const { return height; }

    // Puts a picture into this one, its top left corner at (x, y). It must fit.
    void Update(int x, int y, const Bitmap& bitmap);

    GLuint Handle() const { return handle; }

private:
    GlTexture handle;
    int width, height;
};

}  // namespace engine
