#pragma once
// What floats in the world, such as the menu of a cat: it can be taken away from eyes and fingers for a while.

#include "engine/core/PerRun.h"

namespace engine {

struct FloatingThings {
    static inline PerRun<bool> hidden;
};

}  // namespace engine
