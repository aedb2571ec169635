#pragma once
// Owns one object of the graphics driver (a texture, a buffer, ...) and gives it back at the end.

#include <GLES3/gl3.h>
#include <SDL.h>

#include <utility>

namespace engine {

template <auto Make, auto Delete>
class GlHandle {
public:
    GlHandle() { Make(1, &name); }
    ~GlHandle() { Release(); }
    GlHandle(GlHandle&& other) noexcept : name(std::exchange(other.name, 0)) {}
    GlHandle& operator=(GlHandle&& other) noexcept {
        if (this != &other) {
            Release();
            name = std::exchange(other.name, 0);
        }
        return *this;
    }

    operator GLuint() const { return name; }

private:
    void Release() {
        // Without a context the driver has thrown everything away already.
        if (name && SDL_GL_GetCurrentContext()) Delete(1, &name);
    }

    GLuint name = 0;
};

using GlTexture = GlHandle<glGenTextures, glDeleteTextures>;
using GlBuffer = GlHandle<glGenBuffers, glDeleteBuffers>;
using GlVertexArray = GlHandle<glGenVertexArrays, glDeleteVertexArrays>;
using GlFramebuffer = GlHandle<glGenFramebuffers, glDeleteFramebuffers>;
using GlRenderbuffer = GlHandle<glGenRenderbuffers, glDeleteRenderbuffers>;

}  // namespace engine
