#pragma once
// How far a thing is from its place while it wobbles about it. Asked for a part of the time, from 0 to 1.

#include <vector>

#include "engine/math/Vector.h"

namespace engine {

// Pushed once: swings to and fro, less each time.
struct Punch {
    // `swings` to one side or the other in a second. Elasticity tells how far it swings to the other side: 0 not at
    // all, 1 as far.
    Punch(const Vector3& by, float seconds, int swings, float elasticity);
    Vector3 operator()(float part) const;

    Vector3 by;
    float swings, elasticity;
};

// Shaken: jumps from side to side by chance, less each time.
struct Shake {
    // Each jump goes to the other side, but for an angle of up to `randomness` degrees. Whole steps keep pictures
    // sharp.
    Shake(const Vector3& strength, float seconds, int swings, float randomness, bool wholeSteps);
    Vector3 operator()(float part) const;

    std::vector<Vector3> stops;
    bool wholeSteps;
};

}  // namespace engine
