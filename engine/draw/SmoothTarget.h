#pragma once
// Gives a target smooth edges: drawing goes to a picture with several samples a pixel, and their mean to the target.

#include <vector>

#include "engine/draw/PixelParts.h"
#include "engine/draw/Target.h"

namespace engine {

class SmoothTarget {
public:
    // No samples, or one: drawing goes straight to the target.
    explicit SmoothTarget(int samples) : samples(samples) {}

    bool HasSamples() const { return samples > 1; }

    void Begin(const Target& target);
    // These parts have been drawn, and nothing else.
    void End(const std::vector<PixelPart>& parts);

private:
    void Resize();

    int samples;
    Target target;
    int width = 0, height = 0;
    GLenum format = 0;
    GlRenderbuffer color, depth;
    GlFramebuffer framebuffer;
};

}  // namespace engine
