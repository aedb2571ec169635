#include "game/cats/behaviour/TreatAura.h"

#include "engine/core/SceneObject.h"
#include "engine/interface/FloatingThings.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

// The light lies on them, too.
constexpr float aboveRugs = 0.08f;

REGISTER_COMPONENT(TreatAura)

void TreatAura::OnAfterFrame() {
    const auto* cat = Object().GetInParents<RuredController>(true);
    const RoomManager* room = cat ? cat->Room() : nullptr;
    Vector3 place = Object().Position();
    if (room) place.y = room->GroundHeight(true) + aboveRugs;
    Object().SetRotation(Quaternion(1, 0, 0, 0));  // a cat that is carried leans towards the player
    for (SceneObject* part : Object().Children()) {
        part->SetActive(!*FloatingThings::hidden);
        part->SetPosition(place);
    }
}

}  // namespace game
