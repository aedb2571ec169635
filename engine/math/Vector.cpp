#include "engine/math/Vector.h"

namespace engine {

Quaternion FromEuler(const Vector3& degrees) {
    const Vector3 turn = glm::radians(degrees);
    return glm::angleAxis(turn.y, Vector3(0, 1, 0)) * glm::angleAxis(turn.x, Vector3(1, 0, 0)) *
           glm::angleAxis(turn.z, Vector3(0, 0, 1));
}

Vector3 ToEuler(const Quaternion& rotation) {
    const glm::mat3 m = glm::mat3_cast(rotation);
    float pitch = std::asin(glm::clamp(-m[2][1], -1.f, 1.f));
    // Looking straight up or down, yaw and roll are one turn: all of it counts as yaw.
    if (std::abs(m[2][1]) > 0.9999f) return glm::degrees(Vector3(pitch, std::atan2(-m[0][2], m[0][0]), 0));
    return glm::degrees(Vector3(pitch, std::atan2(m[2][0], m[2][2]), std::atan2(m[0][1], m[1][1])));
}

float YawAlong(const Vector3& way) {
    return glm::degrees(std::atan2(way.x, way.z));
}

}  // namespace engine
