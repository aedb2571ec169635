#include "engine/draw/SmoothTarget.h"

namespace engine {

namespace {

// The driver takes the mean only between pictures of one format, and not every screen has an alpha.
GLenum FormatOf(const Target& target) {
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target.framebuffer);
    GLint alpha = 0;
    glGetFramebufferAttachmentParameteriv(GL_DRAW_FRAMEBUFFER, target.framebuffer ? GL_COLOR_ATTACHMENT0 : GL_BACK,
                                          GL_FRAMEBUFFER_ATTACHMENT_ALPHA_SIZE, &alpha);
    return alpha > 0 ? GL_RGBA8 : GL_RGB8;
}

}  // namespace

void SmoothTarget::Begin(const Target& wanted) {
    target = wanted;
    if (samples <= 1) {
        target.Bind();
        return;
    }
    GLenum wantedFormat = FormatOf(target);
    if (width != target.width || height != target.height || format != wantedFormat) {
        width = target.width;
        height = target.height;
        format = wantedFormat;
        Resize();
    }
    Target{framebuffer, width, height}.Bind();
}

void SmoothTarget::End(const std::vector<PixelPart>& parts) {
    if (samples <= 1) return;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target.framebuffer);
    for (const auto& [left, top, right, bottom] : parts)
        glBlitFramebuffer(left, top, right, bottom, left, top, right, bottom, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    // Chips that hold a part of the picture at a time need not write the samples to their memory.
    constexpr GLenum samples[] = {GL_COLOR_ATTACHMENT0, GL_DEPTH_ATTACHMENT};
    glInvalidateFramebuffer(GL_READ_FRAMEBUFFER, 2, samples);
    target.Bind();
}

void SmoothTarget::Resize() {
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    auto attach = [&](GLenum place, GLuint buffer, GLenum content) {
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, content, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
    };
    attach(GL_COLOR_ATTACHMENT0, color, format);
    attach(GL_DEPTH_ATTACHMENT, depth, GL_DEPTH_COMPONENT24);
}

}  // namespace engine
