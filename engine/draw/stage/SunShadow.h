#pragma once
// The shadows of the sun: a picture of how far everything is from it. What stands still is kept from frame to frame;
// only what moves is drawn anew on top of it.

#include <vector>

#include "engine/draw/GlHandle.h"
#include "engine/draw/stage/Bounds.h"

namespace engine {

class SunShadow {
public:
    explicit SunShadow(const Vector3& sunDirection);

    // Makes room for the shadows of things that take up these spaces, as far as they fall between the given points.
    // Returns whether all that stands still must be drawn again.
    bool Fit(const std::vector<Bounds>& casters, const std::vector<Vector3>& seen, int size);

    // Everything drawn next goes into the kept picture, or on top of a copy of it.
    void BeginStill();
    void BeginMoving();

    GLuint Map() const { return moving.texture; }
    const Matrix& ToMap() const { return toMap; }  // from the world; all counts from 0 to 1
    float Texel() const { return 1.f / static_cast<float>(size); }
    float Bias() const { return 2.4f * texelInWorld; }  // what a surface must rise not to darken itself

private:
    struct Layer {
        GlTexture texture;
        GlFramebuffer framebuffer;
        void Resize(int size);
    };

    Layer still, moving;
    int size = 0;
    glm::mat3 toSun;  // from the world; z grows away from the sun
    Vector3 low{}, high{};
    Matrix toMap{1};
    float texelInWorld = 0;
};

}  // namespace engine
