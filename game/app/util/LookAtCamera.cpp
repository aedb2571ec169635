#include "game/app/util/LookAtCamera.h"

#include "engine/content/ComponentTypes.h"
#include "game/app/util/LookAt.h"

namespace game {

using namespace engine;

void LookAtCamera::OnAfterFrame() {
    if (!mainCamera) mainCamera = Camera::Main();
    if (!mainCamera) return;
    // A picture is seen from its back: it looks away from who reads it.
    static const Quaternion round = FromEuler({0, 180, 0});
    const Quaternion towards = FromEuler(LookAt::DegreesTowards(mainCamera->Object().Position() - Object().Position()));
    Object().SetRotation(towards * round);
}

REGISTER_COMPONENT(LookAtCamera)

}  // namespace game
