#include "engine/navigation/NavAgent.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"

namespace engine {

REGISTER_COMPONENT(NavAgent)

namespace {

PerRun<std::vector<NavAgent*>> agents;

constexpr float reach = 1;          // how far from its surface an agent may be put
constexpr float sameHeight = 0.4f;  // what lies higher is not in the way
constexpr float aStep = 0.3f;
constexpr double looksEvery = 0.5;

float Length(const std::vector<Vector3>& path) {
    float length = 0;
    for (size_t i = 1; i < path.size(); i++) length += glm::distance(path[i - 1], path[i]);
    return length;
}

Vector3 Flat(const Vector3& way) {
    return {way.x, 0, way.z};
}

// How near a straight way comes to a place.
float Distance(const Vector3& place, const Vector3& from, const Vector3& to) {
    const Vector3 way = Flat(to - from), there = Flat(place - from);
    const float length = glm::dot(way, way);
    const float part = length > 0 ? std::clamp(glm::dot(there, way) / length, 0.f, 1.f) : 0;
    return glm::length(there - way * part);
}

}  // namespace

void NavAgent::OnCreated() {
    agents->push_back(this);
}

void NavAgent::OnDestroyed() {
    std::erase(*agents, this);
}

void NavAgent::OnEnabled() {
    ResetPath();
}

void NavAgent::OnDisabled() {
    ResetPath();
    surface = nullptr;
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

void NavAgent::FindPath(bool pastResting) {
    ResetPath();
    surface = nullptr;
    if (!Live()) return;
    std::tie(surface, place) = NavSurface::At(Object().Position(), reach, areaMask);
    if (!surface) return;
    surfaceVersion = surface->Version();
    looksAhead = Time::Game() + looksEvery;
    const auto end = surface->Nearest(destination, 3 * reach);
    if (!end) return;
    path = surface->FindPath(place, *end);
    std::reverse(path.begin(), path.end());
    if (pastResting) LeadPast(RestingInTheWay());
    lengthAfterCorner = Length(path);
    // It walks from now on, not from its first step.
    const Vector3 way = Flat(path.back() - place.point);
    velocity = glm::length(way) > 0 ? glm::normalize(way) * speed : Object().Rotation() * Vector3(0, 0, speed);
}

void NavAgent::LeadPast(std::vector<NavSurface::Other> others) {
    constexpr float closer = 0.7f;  // where there is no more room
    if (others.empty()) return;
    std::vector<Vector3> past = surface->FindPathPast(others, place.point, path.front());
    if (past.empty()) {
        for (NavSurface::Other& other : others) other.distance *= closer;
        past = surface->FindPathPast(others, place.point, path.front());
    }
    if (!past.empty()) path.assign(past.rbegin(), past.rend());
}

bool NavAgent::IsOnFloorWith(const NavAgent& other) const {
    return &other != this && (other.areaMask & areaMask) && other.Object().ActiveInHierarchy() &&
           std::abs(other.Object().Position().y - place.point.y) <= sameHeight;
}

std::vector<NavSurface::Other> NavAgent::RestingInTheWay() const {
    constexpr float roughly = 0.85f;  // as ways past others keep their distance
    std::vector<NavSurface::Other> resting;
    bool bumps = false;
    for (const NavAgent* other : *agents) {
        if (other->Live() || !IsOnFloorWith(*other)) continue;
        for (const Vector3& end : other->Body().Ends()) {
            // Whoever is sent to somebody gets there, and whoever stands by somebody may leave.
            const float distance = std::min(NavSurface::distanceToOthers, glm::length(Flat(end - path.front())));
            const float tooNear = roughly * std::min(distance, glm::length(Flat(end - place.point)));
            resting.push_back({end, distance});
            Vector3 from = place.point;
            for (auto corner = path.rbegin(); corner != path.rend(); from = *corner++)
                bumps = bumps || Distance(end, from, *corner) < tooNear;
        }
    }
    if (!bumps) resting.clear();
    return resting;
}

std::optional<Vector3> NavAgent::EndOfWayTo(const Vector3& to, float nearby) const {
    const auto [floor, start] = NavSurface::At(Object().Position(), reach, areaMask);
    const auto end = floor ? floor->Nearest(to, nearby) : std::nullopt;
    if (!end) return std::nullopt;
    return floor->FindPath(start, *end).back();
}

bool NavAgent::Reaches(const Vector3& to) const {
    const std::optional<Vector3> end = EndOfWayTo(to, aStep);
    return end && glm::length(Flat(*end - to)) < aStep;
}

Vector3 NavAgent::EndOfWay(const Vector3& to) const {
    return EndOfWayTo(to, 3 * reach).value_or(Object().Position());
}

float NavAgent::RemainingDistance() const {
    return HasPath() ? glm::length(Flat(path.back() - Object().Position())) + lengthAfterCorner : 0;
}

void NavAgent::OnFrame() {
    if (!HasPath() || Time::Delta() <= 0) return;
    const bool looks = Time::Game() >= looksAhead;
    if (looks) looksAhead = Time::Game() + looksEvery;
    if (!surface || surface->Version() != surfaceVersion || glm::distance(place.point, Object().Position()) > 0.01f ||
        (looks && !RestingInTheWay().empty()))
        FindPath();
    if (!HasPath()) return;

    const float left = RemainingDistance();
    if (left < stoppingDistance / 2) return;  // stands where it was sent
    const float slower = autoBraking ? std::clamp(left / (4 * stoppingDistance), 0.25f, 1.f) : 1;
    const Vector3 before = place.point;
    Walk(speed * slower * Time::Delta());
    velocity = (place.point - before) / Time::Delta();
    if (updatePosition) Object().SetPosition(place.point);
}

// To each corner before it turns to the next one: whoever cuts a corner gets caught behind it.
void NavAgent::Walk(float distance) {
    constexpr float there = 0.001f, nearlyThere = 0.2f;
    Vector3 direction{0};
    bool foundAnew = false;
    while (distance > there) {
        const Vector3 way = Flat(path.back() - place.point);
        const float length = glm::length(way);
        bool caught = false;
        if (length > there) {
            const Vector3 before = place.point, straight = way / length;
            const float step = std::min(distance, length);
            // Whoever stepped aside before a corner would walk round it for ever.
            direction = length > distance ? PastOthers(straight) : straight;
            place = surface->Step(place, before + direction * step);
            // No place to step aside: the other one will.
            if (glm::distance(place.point, before) < glm::length(direction) * step / 2)
                place = surface->Step(place, before + straight * step);
            caught = glm::distance(place.point, before) < step / 10;  // or it slides along furniture ever more slowly
            // A way past others may begin behind furniture. Then it goes the way that it would go without them.
            if (caught && (length > nearlyThere || path.size() == 1) && !std::exchange(foundAnew, true)) {
                FindPath(false);
                if (HasPath()) continue;
                return;
            }
            distance -= step;
        }
        // A way past others may lead by a hair through furniture.
        const float left = glm::length(Flat(path.back() - place.point));
        if (path.size() == 1 || left > (caught ? nearlyThere : there)) break;
        const Vector3 corner = path.back();
        path.pop_back();
        lengthAfterCorner = std::max(0.f, lengthAfterCorner - glm::distance(corner, path.back()));
    }
    if (updateRotation && direction != Vector3(0)) TurnTowards(direction);
}

AgentBody NavAgent::Body() const {
    return {Object().Position(), Object().Rotation() * Vector3(0, 0, 1), Live() ? velocity : Vector3(0)};
}

// Of all ways that are about right, takes the one on which it gets into nobody in the next moments.
Vector3 NavAgent::PastOthers(const Vector3& straight) const {
    constexpr float sees = 3.5f, aside = 0.2f, change = 0.2f, waiting = 0.1f;  // what it takes to avoid others
    std::vector<AgentBody> near;
    bool meets = false, waits = false;
    const auto along = [&](const Vector3& way) { return AgentBody{place.point, glm::normalize(way), way * speed}; };
    for (const NavAgent* other : *agents) {
        if (!IsOnFloorWith(*other) || glm::distance(other->Object().Position(), place.point) > sees) continue;
        near.push_back(other->Body());
        // Its way already leads past those that rest.
        if (!other->Live() || along(straight).Crowd({near.back()}) == 0) continue;
        meets = true;
        waits = waits || other->avoidancePriority <= avoidancePriority;
    }
    if (!meets) return straight;

    const Vector3 before = velocity == Vector3(0) ? straight : glm::normalize(velocity);
    Vector3 best = straight;
    float least = std::numeric_limits<float>::max();
    for (const float pace : {1.f, 0.3f})
        for (const float yaw : {0, 20, -20, 40, -40, 60, -60, 80, -80}) {
            if (pace < 1 && !waits) continue;
            const Vector3 way = FromEuler({0, yaw, 0}) * straight;
            const float effort = along(way * pace).Crowd(near) + aside * std::abs(yaw) / 90 +
                                 change * (1 - glm::dot(way, before)) + (pace < 1 ? waiting : 0);
            if (effort >= least || (yaw != 0 && !CanStep(way))) continue;
            least = effort;
            best = way * pace;
        }
    return best;
}

bool NavAgent::CanStep(const Vector3& way) const {
    const Vector3 next = place.point + way * aStep;
    return glm::distance(surface->Step(place, next).point, next) < aStep / 3;
}

void NavAgent::TurnTowards(const Vector3& direction) {
    const float wanted = YawAlong(direction);
    const Vector3 now = ToEuler(Object().Rotation());
    const float rest = std::remainder(wanted - now.y, 360.f), most = angularSpeed * Time::Delta();
    Object().SetRotation(FromEuler({0, now.y + std::clamp(rest, -most, most), 0}));
}

}  // namespace engine
