/*
 * Shows or hides all children by the camera's view, both when the view changes and when the
 * component is enabled.
 */
#include "game/events/seasons/Weather.h"

#include "game/house/camera/MasterCamera.h"

namespace game {

REGISTER_COMPONENT(Weather)

void Weather::OnCreated() {
    MasterCamera::onCameraNodeTypeChanged->Add(this, [this](MasterCamera::CameraNodeTypes view) { ShowIn(view); });
}

// A season may begin while the player looks at a cat.
void Weather::OnEnabled() {
    if (const MasterCamera* camera = MasterCamera::Instance()) ShowIn(camera->CurrentCamType());
}

void Weather::ShowIn(CameraNode::CameraNodeTypes view) {
    using View = CameraNode::CameraNodeTypes;
    // Large things are seen only in the view Pan, small ones in every view but Rured.
    const bool isInTheWay = isLarge ? view != View::Pan : view == View::Rured;
    for (engine::SceneObject* each : Object().Children()) each->SetActive(!isInTheWay);
}

}  // namespace game
