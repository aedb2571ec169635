/*
 * Copies the main camera's rotation to the object, which keeps its last one while there is no main
 * camera.
 */
#include "game/app/util/FaceScreen.h"

#include "engine/content/ComponentTypes.h"
#include "engine/staging/Camera.h"

namespace game {

void FaceScreen::OnAfterFrame() {
    if (const engine::Camera* camera = engine::Camera::Main()) Object().SetRotation(camera->Object().Rotation());
}

REGISTER_COMPONENT(FaceScreen)

}  // namespace game
