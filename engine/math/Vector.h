#pragma once
// The names under which all code knows points, turns and matrices.
// The world is left-handed: x to the right, y up, z away from who looks along it.

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace engine {

using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Quaternion = glm::quat;
using Matrix = glm::mat4;

}  // namespace engine
