#include "game/events/seasons/Weather.h"

#include "game/house/camera/MasterCamera.h"

namespace game {

REGISTER_COMPONENT(Weather)

void Weather::OnCreated() {
    MasterCamera::onCameraNodeTypeChanged->Add(this, [this](MasterCamera::CameraNodeTypes view) {
        for (engine::SceneObject* falling : Object().Children())
            falling->SetActive(view != MasterCamera::CameraNodeTypes::Rured);
    });
}

}  // namespace game
