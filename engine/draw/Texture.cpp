#include "engine/draw/Texture.h"

#include <GLES2/gl2ext.h>

#include <algorithm>
#include <bit>
#include <cassert>

namespace engine {

namespace {

bool DriverKnowsOrderOfScreen() {
    return SDL_GL_ExtensionSupported("GL_EXT_texture_format_BGRA8888");
}

// Each level is half as large as the one before.
void Allocate(GLuint handle, int width, int height, int levels, Texture::Order order = Texture::Order::usual) {
    glBindTexture(GL_TEXTURE_2D, handle);
    if (order == Texture::Order::asOnScreen && DriverKnowsOrderOfScreen())
        glTexImage2D(GL_TEXTURE_2D, 0, GL_BGRA_EXT, width, height, 0, GL_BGRA_EXT, GL_UNSIGNED_BYTE, nullptr);
    else
        glTexStorage2D(GL_TEXTURE_2D, levels, GL_RGBA8, width, height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, levels > 1 ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

// Half as wide and high: each pixel is the mean of four.
Bitmap Halved(const Bitmap& whole) {
    Bitmap half(std::max(1, whole.width / 2), std::max(1, whole.height / 2));
    for (int y = 0; y < half.height; ++y)
        for (int x = 0; x < half.width; ++x) {
            const int left = 2 * x, right = std::min(left + 1, whole.width - 1);
            const int above = 2 * y, below = std::min(above + 1, whole.height - 1);
            const uint8_t *a = whole.At(left, above), *b = whole.At(right, above), *c = whole.At(left, below),
                          *d = whole.At(right, below);
            for (int i = 0; i < 4; ++i) half.At(x, y)[i] = static_cast<uint8_t>((a[i] + b[i] + c[i] + d[i] + 2) / 4);
        }
    return half;
}

// Into the texture that is bound.
void Put(const Bitmap& bitmap, int level, int x, int y) {
    glTexSubImage2D(GL_TEXTURE_2D, level, x, y, bitmap.width, bitmap.height, GL_RGBA, GL_UNSIGNED_BYTE,
                    bitmap.pixels.data());
}

}  // namespace

Texture::Texture(int width, int height, Order order) : width(width), height(height) {
    Allocate(handle, width, height, 1, order);
}

// Photos and stickers are shown much smaller than they are, and should look smooth. A driver that draws in software
// would take much longer to make the smaller levels: it first writes a program for that.
Texture::Texture(const Bitmap& bitmap) : width(bitmap.width), height(bitmap.height) {
    const int levels = std::bit_width(static_cast<unsigned>(std::max(width, height)));
    Allocate(handle, width, height, levels);
    Put(bitmap, 0, 0, 0);
    Bitmap smaller;
    for (int level = 1; level < levels; ++level) {
        smaller = Halved(level == 1 ? bitmap : smaller);
        Put(smaller, level, 0, 0);
    }
}

void Texture::Update(int x, int y, const Bitmap& bitmap) {
    assert(x >= 0 && y >= 0 && x + bitmap.width <= width && y + bitmap.height <= height);
    glBindTexture(GL_TEXTURE_2D, handle);
    Put(bitmap, 0, x, y);
}

}  // namespace engine
