#include "game/house/camera/CameraNode.h"

#include "engine/physics/BoxCollider.h"

namespace game {

void CameraNode::OnCreated() {
    if (!panBoundsCollider) return;
    const engine::Vector3 centre = panBoundsCollider->Object().Position(), half = panBoundsCollider->Size() / 2.f;
    panBounds = {.low = centre - half, .high = centre + half};
    panBoundsCollider->Destroy();
}

REGISTER_COMPONENT(CameraNode)

}  // namespace game
