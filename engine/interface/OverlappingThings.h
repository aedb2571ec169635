#pragma once
// Several things in the world may lie below a finger. Whoever knows which of them is meant says so here; where nobody
// does, or none is meant, it's the nearest.

#include <functional>

#include "engine/core/PerRun.h"
#include "engine/core/SceneObject.h"

namespace engine {

struct OverlappingThings {
    static inline PerRun<std::function<SceneObject*(const Vector2& finger)>> findMeant;
};

}  // namespace engine
