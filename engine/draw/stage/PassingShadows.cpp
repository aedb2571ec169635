/*
 * Runs a shader over parts of a backdrop, with one of two shadow maps. KeepSun comes first and
 * writes into the alpha of the shaded picture alone; the public Draw comes later and writes to the
 * target that is bound. Both meet in the private Draw, which picks the shader and binds the maps.
 */
#include "engine/draw/stage/PassingShadows.h"

namespace engine {

void PassingShadows::KeepSun(const Sight& sight, const Backdrop& backdrop, const std::vector<PixelPart>& parts) {
    backdrop.BindSun();
    glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_TRUE);
    Draw("RESTING", sight.shadow.RestingMap(), sight, backdrop, parts);
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
}

void PassingShadows::Draw(const Sight& sight, const Backdrop& backdrop, const std::vector<PixelPart>& parts) {
    Draw("", sight.shadow.Map(), sight, backdrop, parts);
}

void PassingShadows::Draw(std::string_view which, GLuint shadowMap, const Sight& sight, const Backdrop& backdrop,
                          const std::vector<PixelPart>& parts) {
    // As many looks at the shadows as when a thing is drawn.
    const std::pair<std::string_view, std::string_view> key(which, sight.IsFar() ? "FAR_SHADOW" : "");
    // Each pair of switches gets its shader once, at its first use. The key holds views, so the
    // names given here have to outlive the map, as literals do.
    auto found = shaders.find(key);
    if (found == shaders.end()) found = shaders.emplace(key, Shader("passing", {key.first, key.second})).first;
    Shader& shader = found->second;
    shader.Use();
    shader.Set("toWorld", sight.FromPixel());
    const std::pair<const char*, GLuint> maps[] = {
        {"lit", backdrop.Lit()}, {"shaded", backdrop.Shaded()}, {"depth", backdrop.Depth()}, {"shadowMap", shadowMap}};
    for (int unit = 0; const auto& [name, map] : maps) {
        glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
        glBindTexture(GL_TEXTURE_2D, map);
        shader.Set(name, unit++);
    }
    glActiveTexture(GL_TEXTURE0);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    filler.Fill(parts);
}

}  // namespace engine
