#include "engine/draw/EdgeSmoother.h"

namespace engine {

void EdgeSmoother::Smooth(const TextureTarget& rough, const Target& smooth, const std::vector<PixelPart>& parts) {
    if (parts.empty()) return;
    constexpr int reach = 10;  // pixels see edges that far away, and a little beside them
    smooth.Bind();
    if (!shader) shader = std::make_unique<Shader>("smooth");
    shader->Use();
    glBindTexture(GL_TEXTURE_2D, rough.Shown().texture->Handle());
    glBindVertexArray(noPoints);
    glEnable(GL_SCISSOR_TEST);
    for (const PixelPart& part : parts) {
        const PixelPart around =
            PixelPart{part.left - reach, part.bottom - reach, part.right + reach, part.top + reach}.Within(
                {0, 0, smooth.width, smooth.height});
        glScissor(around.left, around.bottom, around.right - around.left, around.top - around.bottom);
        glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    }
    glDisable(GL_SCISSOR_TEST);
    glBindVertexArray(0);
}

}  // namespace engine
