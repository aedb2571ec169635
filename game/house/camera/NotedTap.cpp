/*
 * Keeps the place and real time of the last noted tap; a later one repeats it only within half a
 * second and less than a finger's half width away.
 */
#include "game/house/camera/NotedTap.h"

#include "engine/core/Time.h"
#include "game/house/camera/SeenCats.h"

namespace game {

using namespace engine;

void NotedTap::Note(const Vector2& finger) {
    place = finger;
    time = Time::Real();
}

bool NotedTap::IsRepeatedBy(const Vector2& finger) const {
    constexpr double quick = 0.5;
    return time >= 0 && Time::Real() - time < quick && glm::distance(finger, place) < SeenCats::FingerOnScreen();
}

}  // namespace game
