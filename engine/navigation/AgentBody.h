#pragma once
// The body of an agent, seen from above: longer than wide, with a head at one end. It rests, or goes on as it does.

#include <array>
#include <vector>

#include "engine/math/Vector.h"

namespace engine {

struct AgentBody {
    Vector3 middle{0}, ahead{0, 0, 1}, velocity{0};

    // The middles of its rump and its head.
    std::array<Vector3, 2> Ends() const;
    // How much it gets into others in the next moments: 0 when it keeps its distance from all of them.
    float Crowd(const std::vector<AgentBody>& others) const;
};

}  // namespace engine
