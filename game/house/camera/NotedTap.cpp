#include "game/house/camera/NotedTap.h"

#include "engine/Engine.h"
#include "engine/core/Time.h"

namespace game {

using namespace engine;

void NotedTap::Note(const Vector2& finger) {
    place = finger;
    time = Time::Real();
}

bool NotedTap::IsRepeatedBy(const Vector2& finger) const {
    constexpr double quick = 0.5;
    constexpr float near = 0.6f;  // in centimetres
    const float pixelsPerCentimetre = Engine::Current().screen.density / 2.54f;
    return time >= 0 && Time::Real() - time < quick && glm::distance(finger, place) < near * pixelsPerCentimetre;
}

}  // namespace game
