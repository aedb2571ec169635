/*
 * Casts a ray straight down from the projector after the frame and passes the distance to the
 * shown figure.
 */
#include "game/app/util/ShadowClipper.h"

#include "engine/physics/Physics.h"

namespace game {

using namespace engine;

namespace {
constexpr float farthestGround = 10;
}

void ShadowClipper::OnAfterFrame() {
    Figure* figure = shadowProjector ? shadowProjector->Shown() : nullptr;
    if (!figure) return;
    const Ray down(shadowProjector->Object().Position(), {0, -1, 0});
    // Without a hit within 10 units, `dist` keeps its last value, which is 0 before the first hit.
    if (const std::optional<RayHit> ground = Physics::RayCast(down, farthestGround, ignoredLayers.Others()))
        dist = ground->distance;
    figure->aboveGround = dist;
}

REGISTER_COMPONENT(ShadowClipper)

}  // namespace game
