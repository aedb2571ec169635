#pragma once
// Smooths the edges of a picture that was drawn with one sample a pixel: follows each edge to where it makes its next
// step, and mixes the two sides there as a slanting line would cover them. That costs a part of what more samples do.

#include <memory>
#include <vector>

#include "engine/draw/PartFiller.h"
#include "engine/draw/Shader.h"
#include "engine/draw/Target.h"

namespace engine {

class EdgeSmoother {
public:
    // Pixels see edges that far away, and a little beside them: where something was drawn anew, they change, too.
    static constexpr int reach = 10;

    // Brings these parts of another picture of the same size up to date.
    void Smooth(const TextureTarget& rough, const Target& smooth, const std::vector<PixelPart>& parts);

private:
    std::unique_ptr<Shader> shader;  // made when it is first needed
    PartFiller filler;
};

}  // namespace engine
