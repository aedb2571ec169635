/*
 * Keeps the list of enabled obstacles, from which surfaces cut holes when they build their ways,
 * and marks the surfaces beneath one as stale whenever it is switched.
 */
#include "engine/navigation/NavObstacle.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/navigation/NavSurface.h"

namespace engine {

REGISTER_COMPONENT(NavObstacle)

namespace {
PerRun<std::vector<NavObstacle*>> all;
}

const std::vector<NavObstacle*>& NavObstacle::All() {
    return *all;
}

void NavObstacle::OnEnabled() {
    all->push_back(this);
    blockedAt = Object().Position();
    NavSurface::ForgetWaysAt(blockedAt);
}

void NavObstacle::OnDisabled() {
    std::erase(*all, this);
    // The place noted when it was enabled, since its object may have moved by now.
    NavSurface::ForgetWaysAt(blockedAt);
}

std::array<Vector3, 4> NavObstacle::Corners() const {
    const Vector3 place = Object().Position();
    const Quaternion turn = Object().Rotation();
    const auto corner = [&](float x, float z) {
        return place + turn * (centre + Vector3(x * size.x / 2, 0, z * size.z / 2));
    };
    return {corner(-1, -1), corner(1, -1), corner(1, 1), corner(-1, 1)};
}

}  // namespace engine
