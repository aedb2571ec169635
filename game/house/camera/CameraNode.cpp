/*
 * Prepares a viewpoint when it is created: the usual place of its point is noted and the collider
 * becomes plain bounds.
 */
#include "game/house/camera/CameraNode.h"

#include "engine/physics/BoxCollider.h"

namespace game {

void CameraNode::OnCreated() {
    if (cameraPosition) usualCameraPosition = cameraPosition->LocalPosition();
    if (!panBoundsCollider) return;
    const engine::Vector3 centre = panBoundsCollider->Object().Position(), half = panBoundsCollider->Size() / 2.f;
    panBounds = {.low = centre - half, .high = centre + half};
    panBoundsCollider->Destroy();
}

void CameraNode::LookLower(float by) {
    // Counted from the usual place, so repeated calls don't add up and 0 undoes them.
    if (cameraPosition) cameraPosition->SetLocalPosition(usualCameraPosition - engine::Vector3(0, by, 0));
}

REGISTER_COMPONENT(CameraNode)

}  // namespace game
