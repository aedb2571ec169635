/*
 * Quits the engine when CloseApp runs; the rest comes from Panel.
 */
#include "game/ui/panels/CloseAppPanel.h"

#include "engine/Engine.h"

namespace game {

REGISTER_COMPONENT(CloseAppPanel)

void CloseAppPanel::CloseApp() {
    engine::Engine::Current().Quit();
}

}  // namespace game
