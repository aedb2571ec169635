/*
 * Binds framebuffers, copies between them and reads them back. Textures keep the highest row
 * first, while the screen, framebuffer 0, begins with the lowest, so CopyTo turns the rows over on
 * the way to the screen, and ReadPixels on the way from it.
 */
#include "engine/draw/Target.h"

#include <algorithm>

namespace engine {

void Target::Bind() const {
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(0, 0, width, height);
}

void Target::CopyTo(const Target& other, const std::vector<PixelPart>& parts) const {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, other.framebuffer);
    // On the screen, rows 10 to 30 of a picture 100 high go to 90 and 70. As the upper edge then
    // has the greater number, the blit also turns the content over.
    const auto row = [&](int y) { return other.framebuffer ? y : height - y; };
    for (const auto& [left, top, right, bottom] : parts)
        glBlitFramebuffer(left, top, right, bottom, left, row(top), right, row(bottom), GL_COLOR_BUFFER_BIT,
                          GL_NEAREST);
    other.Bind();
}

Bitmap Target::ReadPixels() const {
    Bitmap bitmap(width, height);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, bitmap.pixels.data());
    if (framebuffer) return bitmap;
    // Swaps the outermost rows and goes inwards; the middle one of an odd number stays.
    for (int top = 0, bottom = height - 1; top < bottom; top++, bottom--) {
        std::swap_ranges(bitmap.At(0, top), bitmap.At(0, top) + size_t(width) * 4, bitmap.At(0, bottom));
    }
    return bitmap;
}

TextureTarget::TextureTarget(int width, int height, Kind kind)
    : texture(std::make_shared<Texture>(width, height,
                                        kind == Kind::picture ? Texture::Order::usual : Texture::Order::asOnScreen)) {
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture->Handle(), 0);
    // Without a depth, the optional stays empty and the framebuffer has its colour only.
    if (kind == Kind::keptFlat) return;
    glBindRenderbuffer(GL_RENDERBUFFER, depth.emplace());
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, *depth);
}

}  // namespace engine
