#pragma once
// The shadows of the sun: a picture of how far everything is from it. What rests is kept from picture to picture; only
// what moves is drawn anew on top of it.

#include <vector>

#include "engine/draw/GlHandle.h"
#include "engine/draw/PixelParts.h"
#include "engine/draw/stage/Bounds.h"

namespace engine {

class SunShadow {
public:
    explicit SunShadow(const Vector3& sunDirection);

    // Makes room for the shadows of things that take up these spaces, as far as they fall between the given points.
    // Returns whether everything must be drawn again.
    bool Fit(const std::vector<Bounds>& casters, const std::vector<Vector3>& seen, int size);

    // Which parts of the picture show what takes up these spaces, or all of it.
    std::vector<PixelPart> PartsWith(const std::vector<Bounds>& spaces) const;
    PixelPart PartOf(const Bounds& space) const;
    PixelPart Whole() const { return {0, 0, size, size}; }

    // What is drawn next goes into the kept picture; or into a part of the other one, on top of a copy of what is kept,
    // if anything is.
    void BeginResting();
    void BeginMoving(const PixelPart& part, bool isKept);

    GLuint Map() const { return moving.texture; }
    GLuint RestingMap() const { return resting.texture; }
    const Matrix& ToMap() const { return toMap; }  // from the world; all counts from 0 to 1
    float Texel() const { return 1.f / static_cast<float>(size); }
    float TexelInWorld() const { return texelInWorld; }
    float Bias() const { return 2.4f * texelInWorld; }  // what a surface must rise not to darken itself

private:
    struct Layer {
        GlTexture texture;
        GlFramebuffer framebuffer;
        int size = 0;
        void Begin(int wantedSize);
    };

    Layer resting, moving;
    int size = 0;
    glm::mat3 toSun;  // from the world; z grows away from the sun
    Vector3 low{}, high{};
    Matrix toMap{1};
    float texelInWorld = 0;
};

}  // namespace engine
