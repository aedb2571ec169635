/*
 * Holds two colour pictures that share one depth texture, each reached through a framebuffer of
 * its own. The lit one is drawn first; its colours are then copied into the shaded one, where a
 * second drawing meets the depth that the first has left. The last step writes to the shaded one
 * again, through a framebuffer without depth. Whatever leaves by CopyTo comes from the lit
 * picture.
 */
#include "engine/draw/stage/Backdrop.h"

namespace engine {

Backdrop::Backdrop(int width, int height)
    : lit(width, height, Texture::Order::asOnScreen), shaded(width, height, Texture::Order::asOnScreen) {
    glBindTexture(GL_TEXTURE_2D, depth);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT24, width, height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    for (const auto& [framebuffer, colors] : {std::pair(GLuint(intoLit), &lit), {GLuint(intoShaded), &shaded}}) {
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, colors->Handle(), 0);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, depth, 0);
    }
    // While the depth is read, it can't be drawn on.
    glBindFramebuffer(GL_FRAMEBUFFER, intoSun);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, shaded.Handle(), 0);
}

void Backdrop::BindLit() const {
    Target{intoLit, lit.Width(), lit.Height()}.Bind();
}

void Backdrop::BindShaded(const std::vector<PixelPart>& parts) const {
    // Depth stays out of this copy: both framebuffers hold the same texture, so it is there
    // already.
    Copy({intoShaded, lit.Width(), lit.Height()}, parts, GL_COLOR_BUFFER_BIT);
}

void Backdrop::BindSun() const {
    Target{intoSun, lit.Width(), lit.Height()}.Bind();
}

void Backdrop::CopyTo(const Target& target, const std::vector<PixelPart>& parts) const {
    // Depth can be blitted only between equal formats, so a target with depth needs 24 bits of it
    // too.
    Copy(target, parts, GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
}

void Backdrop::Copy(const Target& target, const std::vector<PixelPart>& parts, GLbitfield what) const {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, intoLit);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target.framebuffer);
    for (const auto& [left, top, right, bottom] : parts)
        glBlitFramebuffer(left, top, right, bottom, left, top, right, bottom, what, GL_NEAREST);
    target.Bind();
}

}  // namespace engine
