#include "engine/draw/Texture.h"

#include <algorithm>
#include <bit>
#include <cassert>

namespace engine {

namespace {

// Each level is half as large as the one before.
void Allocate(GLuint handle, int width, int height, int levels) {
    glBindTexture(GL_TEXTURE_2D, handle);
    glTexStorage2D(GL_TEXTURE_2D, levels, GL_RGBA8, width, height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, levels > 1 ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

}  // namespace

Texture::Texture(int width, int height) : width(width), height(height) {
    Allocate(handle, width, height, 1);
}

// Photos and stickers are shown much smaller than they are, and should look smooth.
Texture::Texture(const Bitmap& bitmap) : width(bitmap.width), height(bitmap.height) {
    Allocate(handle, width, height, std::bit_width(static_cast<unsigned>(std::max(width, height))));
    Update(0, 0, bitmap);
    glGenerateMipmap(GL_TEXTURE_2D);
}

void Texture::Update(int x, int y, const Bitmap& bitmap) {
    assert(x >= 0 && y >= 0 && x + bitmap.width <= width && y + bitmap.height <= height);
    glBindTexture(GL_TEXTURE_2D, handle);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, bitmap.width, bitmap.height, GL_RGBA, GL_UNSIGNED_BYTE,
                    bitmap.pixels.data());
}

}  // namespace engine
