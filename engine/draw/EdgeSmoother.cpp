#include "engine/draw/EdgeSmoother.h"

namespace engine {

void EdgeSmoother::Smooth(const TextureTarget& rough, const Target& smooth, const std::vector<PixelPart>& parts) {
    if (parts.empty()) return;
    // Most pixels lie at no edge. Copying all is quicker than asking the shader to write each.
    Target(rough).CopyTo(smooth, parts);
    if (!shader) shader = std::make_unique<Shader>("smooth");
    shader->Use();
    glBindTexture(GL_TEXTURE_2D, rough.Shown().texture->Handle());
    glBindVertexArray(noPoints);
    glEnable(GL_SCISSOR_TEST);
    for (const PixelPart& part : parts) {
        glScissor(part.left, part.top, part.right - part.left, part.bottom - part.top);
        glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    }
    glDisable(GL_SCISSOR_TEST);
    glBindVertexArray(0);
}

}  // namespace engine
