#include "game/cats/behaviour/TreatAura.h"

#include "engine/core/SceneObject.h"
#include "engine/interface/FloatingThings.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TreatAura)

void TreatAura::OnFrame() {
    for (SceneObject* part : Object().Children()) part->SetActive(!*FloatingThings::hidden);
    const auto* cat = Object().GetInParents<RuredController>(true);
    if (!cat || !cat->Room()) return;
    const Vector3 at = Object().Position();
    rings->SetPosition({at.x, cat->Room()->GroundHeight(true), at.z});
}

}  // namespace game
