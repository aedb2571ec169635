#include "engine/draw/Texture.h"

#include <cassert>

namespace engine {

Texture::Texture(int width, int height) : width(width), height(height) {
    glBindTexture(GL_TEXTURE_2D, handle);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, width, height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

Texture::Texture(const Bitmap& bitmap) : Texture(bitmap.width, bitmap.height) {
    Update(0, 0, bitmap);
}

void Texture::Update(int x, int y, const Bitmap& bitmap) {
    assert(x >= 0 && y >= 0 && x + bitmap.width <= width && y + bitmap.height <= height);
    glBindTexture(GL_TEXTURE_2D, handle);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, bitmap.width, bitmap.height, GL_RGBA, GL_UNSIGNED_BYTE,
                    bitmap.pixels.data());
}

}  // namespace engine
