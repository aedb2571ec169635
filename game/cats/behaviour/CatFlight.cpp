/*
 * Follows the curve of a jump, and bends it smoothly when the landing place changes.
 */
#include "game/cats/behaviour/CatFlight.h"

#include <algorithm>

namespace game {

using namespace engine;

Vector3 CatFlight::Place() const {
    // Falls from 1 at the change to 0 at the landing, so the cat doesn't jerk and still lands
    // exactly.
    const float left = std::clamp((jump->ends - seconds) / (jump->ends - turned), 0.f, 1.f);
    return jump->PlaceAt(seconds, from, to) + left * beside;
}

void CatFlight::LandAt(const Vector3& place) {
    constexpr float leastToLand = 0.15f;  // seconds, or it would be there at once
    const Vector3 here = Place();
    to = place;
    seconds = std::min(seconds, jump->ends - leastToLand);
    turned = seconds;
    beside = here - jump->PlaceAt(seconds, from, to);
}

}  // namespace game
