#pragma once
// All that rests in a kept picture, as if nothing else were there. What moves is drawn on top of a copy.

#include <vector>

#include "engine/draw/GlHandle.h"
#include "engine/draw/PixelParts.h"
#include "engine/draw/Target.h"
#include "engine/draw/Texture.h"

namespace engine {

class Backdrop {
public:
    Backdrop(int width, int height);

    // Sends what is drawn next here: first all in its light, then on top whatever takes shadows once more, without the
    // sun, and at last how much of the sun arrives.
    void BindLit() const;
    void BindShaded(const std::vector<PixelPart>& parts) const;
    void BindSun() const;
    // Puts parts of it on a target of the same size, which is bound then.
    void CopyTo(const Target& target, const std::vector<PixelPart>& parts) const;

    GLuint Lit() const { return lit.Handle(); }
    GLuint Shaded() const { return shaded.Handle(); }
    GLuint Depth() const { return depth; }

private:
    void Copy(const Target& target, const std::vector<PixelPart>& parts, GLbitfield what) const;

    Texture lit, shaded;  // what arrives of the sun is all that shows through the other
    GlTexture depth;
    GlFramebuffer intoLit, intoShaded, intoSun;
};

}  // namespace engine
