/*
 * Scales the drag threshold with the screen's density.
 */
#include "game/ui/widgets/WHEventSystem.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"

namespace game {

void WHEventSystem::OnFirstFrame() {
    engine::Engine& engine = engine::Engine::Current();
    // Multiplied before it is divided, as whole numbers drop fractions: 6 * 320 / 210 gives 9.
    dragTH = basePPI == 0 ? 0 : baseTH * static_cast<int>(engine.screen.density) / basePPI;
    engine.interface.pointers.dragThreshold = dragTH;
}

REGISTER_COMPONENT(WHEventSystem)

}  // namespace game
