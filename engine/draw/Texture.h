#pragma once
// A picture held by the graphics driver, ready to be drawn.

#include "engine/draw/GlHandle.h"
#include "engine/paint/Bitmap.h"

namespace engine {

class Texture {
public:
    // In which order the bytes of a pixel lie. What is copied to the screen in its own order needs no conversion.
    enum class Order { usual, asOnScreen };

    // A transparent picture.
    Texture(int width, int height, Order order = Order::usual);
    explicit Texture(const Bitmap& bitmap);

    int Width() const { return width; }
    int Height() const { return height; }

    // Puts a picture into this one, its top left corner at (x, y). It must fit.
    void Update(int x, int y, const Bitmap& bitmap);

    GLuint Handle() const { return handle; }

    // How often something was drawn to all of it, as to what a camera sees. Updates go to places that nobody shows yet.
    unsigned Changes() const { return changes; }
    void CountChange() { ++changes; }

private:
    GlTexture handle;
    int width, height;
    unsigned changes = 0;
};

}  // namespace engine
