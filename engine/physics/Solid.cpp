#include "engine/physics/Solid.h"

#include <algorithm>
#include <array>

namespace engine {

namespace {
// What touches by less than this lies side by side.
constexpr float slack = 0.001f;
}  // namespace

Bounds Solid::Around() const {
    Vector3 reach(radius);
    for (int axis = 0; axis < 3; ++axis) reach += glm::abs(turn[axis]) * half[axis];
    return {center - reach, center + reach};
}

Vector3 Solid::ClosestPointOfBox(const Vector3& to) const {
    return center + turn * glm::clamp((to - center) * turn, -half, half);
}

Vector3 Solid::ClosestPoint(const Vector3& to) const {
    const Vector3 closest = ClosestPointOfBox(to);
    const float distance = glm::distance(closest, to);
    return distance <= radius ? to : closest + (to - closest) * (radius / distance);
}

std::optional<float> Solid::Meets(const Ray& ray, float length, float ballRadius) const {
    const Vector3 toCenter = center - ray.start;
    const float nearestPlace = std::clamp(glm::dot(toCenter, ray.direction), 0.f, length);
    const Vector3 past = toCenter - ray.direction * nearestPlace;
    // Nearly all are far away, which shows without a root.
    const float rounding = radius + ballRadius;
    if (glm::dot(past, past) > 2 * (glm::dot(half, half) + rounding * rounding)) return std::nullopt;
    if (glm::length(past) > Reach() + ballRadius) return std::nullopt;

    // The square of the distance to the box is a parabola between any two places where the ray crosses the plane of
    // one of its sides. In doubles, since it is small where the ray touches and large where it starts.
    const glm::dvec3 start(-toCenter * turn), way(ray.direction * turn);
    const double around = static_cast<double>(radius) + ballRadius;
    std::array<double, 8> places{0, length};
    size_t count = 2;
    for (int axis = 0; axis < 3; ++axis)
        for (const float side : {-half[axis], half[axis]}) {
            const double place = way[axis] == 0 ? 0 : (side - start[axis]) / way[axis];
            if (place > 0 && place < length) places[count++] = place;
        }
    std::sort(places.begin(), places.begin() + count);

    for (size_t i = 0; i + 1 < count; ++i) {
        const double from = places[i], to = places[i + 1];
        // a * place^2 + 2 * b * place + c is how much the squared distance exceeds that of touching.
        double a = 0, b = 0, c = -around * around;
        for (int axis = 0; axis < 3; ++axis) {
            const double middle = start[axis] + way[axis] * (from + to) / 2;
            if (std::abs(middle) <= half[axis]) continue;
            const double gap = start[axis] - std::copysign(half[axis], middle);
            a += way[axis] * way[axis];
            b += gap * way[axis];
            c += gap * gap;
        }
        if ((a * from + 2 * b) * from + c <= 0) return static_cast<float>(from);
        const double root = b * b - a * c;
        if (a == 0 || around == 0 || root < 0) continue;
        const double touching = (-b - std::sqrt(root)) / a;
        if (touching >= from && touching <= to) return static_cast<float>(touching);
    }
    return std::nullopt;
}

bool Solid::IsApart(const Solid& other, const Vector3& line) const {
    const float width = glm::length(line);
    if (width < 1e-4f) return false;  // two axes in one direction make no line
    float reach = -slack * width;
    for (int axis = 0; axis < 3; ++axis)
        reach += std::abs(glm::dot(turn[axis], line)) * half[axis] +
                 std::abs(glm::dot(other.turn[axis], line)) * other.half[axis];
    return std::abs(glm::dot(other.center - center, line)) >= reach;
}

bool Solid::Overlaps(const Solid& other) const {
    const float farthest = Reach() + other.Reach();
    if (glm::distance(center, other.center) >= farthest) return false;
    if (radius > 0 || other.radius > 0) {
        const Solid &ball = radius > 0 ? *this : other, &thing = radius > 0 ? other : *this;
        return glm::distance(thing.ClosestPointOfBox(ball.center), ball.center) < radius + other.radius - slack;
    }
    // Two boxes lie apart exactly when their shadows do, on an axis of one of them or on a line upright on two axes.
    for (int axis = 0; axis < 3; ++axis) {
        if (IsApart(other, turn[axis]) || IsApart(other, other.turn[axis])) return false;
        for (int second = 0; second < 3; ++second)
            if (IsApart(other, glm::cross(turn[axis], other.turn[second]))) return false;
    }
    return true;
}

}  // namespace engine
