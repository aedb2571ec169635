#include "engine/staging/Theatre.h"

#include "engine/staging/Camera.h"
#include "engine/staging/ModelView.h"

namespace engine {

void Theatre::Draw(const Target& target) {
    Camera* camera = Camera::Main();
    if (!camera) return;
    ModelView::PlaceAll();
    renderer.Draw(stage, camera->SeenFrom(), target);
}

}  // namespace engine
