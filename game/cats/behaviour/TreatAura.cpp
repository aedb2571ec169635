#include "game/cats/behaviour/TreatAura.h"

#include "engine/core/SceneObject.h"
#include "engine/interface/FloatingThings.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TreatAura)

void TreatAura::OnFrame() {
    for (SceneObject* part : Object().Children()) part->SetActive(!*FloatingThings::hidden);
}

}  // namespace game
