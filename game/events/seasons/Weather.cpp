#include "game/events/seasons/Weather.h"

#include "game/house/camera/MasterCamera.h"

namespace game {

REGISTER_COMPONENT(Weather)

void Weather::OnCreated() {
    using View = MasterCamera::CameraNodeTypes;
    MasterCamera::onCameraNodeTypeChanged->Add(this, [this](View view) {
        const bool isInTheWay = isLarge ? view != View::Pan : view == View::Rured;
        for (engine::SceneObject* each : Object().Children()) each->SetActive(!isInTheWay);
    });
}

}  // namespace game
