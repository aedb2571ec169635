#pragma once
// Lets the shadows of all that moves fall on a backdrop, as far as what rests there doesn't lie in a shadow anyway.

#include <map>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/draw/PartFiller.h"
#include "engine/draw/Shader.h"
#include "engine/draw/stage/Backdrop.h"
#include "engine/draw/stage/Sight.h"

namespace engine {

class PassingShadows {
public:
    // Notes how much of the sun arrives at parts of a backdrop that have just been drawn.
    void KeepSun(const Sight& sight, const Backdrop& backdrop, const std::vector<PixelPart>& parts);
    // On the target that is bound, which shows a copy of the backdrop in these parts.
    void Draw(const Sight& sight, const Backdrop& backdrop, const std::vector<PixelPart>& parts);

private:
    void Draw(std::string_view which, GLuint shadowMap, const Sight& sight, const Backdrop& backdrop,
              const std::vector<PixelPart>& parts);

    std::map<std::pair<std::string_view, std::string_view>, Shader> shaders;  // by their switches
    PartFiller filler;
};

}  // namespace engine
