#include "engine/draw/EdgeSmoother.h"

namespace engine {

void EdgeSmoother::Smooth(const TextureTarget& rough, const Target& smooth, const std::vector<PixelPart>& parts) {
    if (parts.empty()) return;
    // Most pixels lie at no edge. Copying all is quicker than asking the shader to write each.
    Target(rough).CopyTo(smooth, parts);
    if (!shader) shader = std::make_unique<Shader>("smooth");
    shader->Use();
    glBindTexture(GL_TEXTURE_2D, rough.Shown().texture->Handle());
    filler.Fill(parts);
}

}  // namespace engine
