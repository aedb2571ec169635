#include "engine/draw/stage/KeptPicture.h"

namespace engine {

bool KeptPicture::HasSize(int width, int height) const {
    const Target target = canvas;
    return target.width == width && target.height == height;
}

void KeptPicture::CopyTo(const Target& target) const {
    const Target from = canvas;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target.framebuffer);
    glBlitFramebuffer(0, 0, from.width, from.height, 0, 0, target.width, target.height, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
    target.Bind();
}

}  // namespace engine
