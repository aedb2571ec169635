#include "engine/navigation/NavAgent.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"

namespace engine {

REGISTER_COMPONENT(NavAgent)

namespace {

PerRun<std::vector<NavAgent*>> walkers;

constexpr float reach = 1;                              // how far from its surface an agent may be put
constexpr float room = 2.5f * NavSurface::agentRadius;  // that walkers leave each other

float Length(const std::vector<Vector3>& path) {
    float length = 0;
    for (size_t i = 1; i < path.size(); i++) length += glm::distance(path[i - 1], path[i]);
    return length;
}

Vector3 Flat(const Vector3& way) {
    return {way.x, 0, way.z};
}

}  // namespace

void NavAgent::OnEnabled() {
    walkers->push_back(this);
    ResetPath();
}

void NavAgent::OnDisabled() {
    std::erase(*walkers, this);
    ResetPath();
    surface = nullptr;
}

bool NavAgent::IsOnNavMesh() const {
    return Live() && NavSurface::At(Object().Position(), reach, areaMask);
}

void NavAgent::Warp(const Vector3& position) {
    Object().SetPosition(position);
    ResetPath();
}

void NavAgent::ResetPath() {
    path.clear();
    velocity = Vector3(0);
}

bool NavAgent::SetDestination(const Vector3& to) {
    destination = to;
    FindPath();
    return HasPath();
}

void NavAgent::FindPath() {
    ResetPath();
    surface = Live() ? NavSurface::At(Object().Position(), reach, areaMask) : nullptr;
    if (!surface) return;
    surfaceVersion = surface->Version();
    place = *surface->Nearest(Object().Position(), reach);
    const auto end = surface->Nearest(destination, 3 * reach);
    if (!end) return;
    path = surface->FindPath(place, *end);
    if (path.empty()) path = {end->point};
    std::reverse(path.begin(), path.end());
    lengthAfterCorner = Length(path);
    // It walks from now on, not from its first step.
    const Vector3 way = Flat(path.back() - place.point);
    velocity = glm::length(way) > 0 ? glm::normalize(way) * speed : Object().Rotation() * Vector3(0, 0, speed);
}

float NavAgent::RemainingDistance() const {
    return HasPath() ? glm::length(Flat(path.back() - Object().Position())) + lengthAfterCorner : 0;
}

void NavAgent::OnFrame() {
    if (!HasPath() || Time::Delta() <= 0) return;
    if (!surface || surface->Version() != surfaceVersion || glm::distance(place.point, Object().Position()) > 0.01f)
        FindPath();
    if (!HasPath()) return;

    const float left = RemainingDistance();
    if (left < stoppingDistance / 2) return;  // stands where it was sent
    Vector3 way = Flat(path.back() - place.point);
    float pace = speed * Time::Delta();
    if (autoBraking) pace *= std::clamp(left / (4 * stoppingDistance), 0.25f, 1.f);
    while (glm::length(way) <= pace && path.size() > 1) {
        const Vector3 corner = path.back();
        path.pop_back();
        lengthAfterCorner = std::max(0.f, lengthAfterCorner - glm::distance(corner, path.back()));
        way = Flat(path.back() - place.point);
    }
    if (glm::length(way) <= pace) {
        way = way == Vector3(0) ? velocity : way;
        pace = glm::length(Flat(path.back() - place.point));
    }
    const Vector3 direction = PastOthers(glm::normalize(way));
    velocity = direction * std::max(pace, 0.0001f) / Time::Delta();
    if (updatePosition) {
        place = surface->Step(place, place.point + direction * pace);
        Object().SetPosition(place.point);
    }
    if (updateRotation) TurnTowards(direction);
}

// Bends its way to the side on which it passes whoever is near and in front of it.
Vector3 NavAgent::PastOthers(Vector3 direction) const {
    for (const NavAgent* other : *walkers) {
        if (other == this || other->surface != surface || other->avoidancePriority > avoidancePriority) continue;
        const Vector3 to = Flat(other->Object().Position() - place.point);
        const float distance = glm::length(to);
        if (distance >= room || distance == 0 || glm::dot(to, direction) <= 0) continue;
        const Vector3 side(direction.z, 0, -direction.x);
        direction += side * (glm::dot(to, side) > 0 ? -1.f : 1.f) * 1.5f * (1 - distance / room);
    }
    return glm::normalize(direction);
}

void NavAgent::TurnTowards(const Vector3& direction) {
    const float wanted = glm::degrees(std::atan2(direction.x, direction.z));
    const Vector3 now = ToEuler(Object().Rotation());
    const float rest = std::remainder(wanted - now.y, 360.f), most = angularSpeed * Time::Delta();
    Object().SetRotation(FromEuler({0, now.y + std::clamp(rest, -most, most), 0}));
}

}  // namespace engine
