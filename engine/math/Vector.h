#pragma once
// The names under which all code knows points, turns and matrices.
// The world is left-handed: x to the right, y up, z away from who looks along it.

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>
#include <limits>

namespace engine {

using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Quaternion = glm::quat;
using Matrix = glm::mat4;

// Where a matrix takes a point.
inline Vector3 Transform(const Matrix& matrix, const Vector3& point) {
    return Vector3(matrix * Vector4(point, 1));
}

// Places, turns and sizes flat things: matrix * Vector3(x, y, 1) is where the point (x, y) goes.
using FlatMatrix = glm::mat3x2;
// Which point goes there; an endless one for a matrix that makes all flat.
inline Vector2 PointBefore(const FlatMatrix& matrix, const Vector2& there) {
    const glm::mat2 turn(matrix);
    const float size = glm::determinant(turn);
    return size == 0 ? Vector2(std::numeric_limits<float>::infinity()) : glm::inverse(turn) * (there - matrix[2]);
}

// A turn written as degrees: pitch (about x), yaw (about y) and roll (about z), applied in the order roll, pitch, yaw.
Quaternion FromEuler(const Vector3& degrees);
// The way back, with a pitch from -90 to 90.
Vector3 ToEuler(const Quaternion& rotation);
// The yaw of who looks along a way.
float YawAlong(const Vector3& way);

}  // namespace engine
