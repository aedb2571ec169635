#pragma once
// Lets the shader in use write each pixel in some parts of the target that is bound.

#include <vector>

#include "engine/draw/GlHandle.h"
#include "engine/draw/PixelParts.h"

namespace engine {

class PartFiller {
public:
    void Fill(const std::vector<PixelPart>& parts) const;

private:
    GlVertexArray noPoints;  // the shader makes up its square by itself
};

}  // namespace engine
