/*
 * Finds the middle of the screen and delays actions by frames.
 */
#include "game/app/util/General.h"

#include "engine/Engine.h"

namespace game::Utils {

engine::Vector2 General::ScreenCenter() {
    return engine::Engine::Current().screen.Size() / 2.f;
}

engine::Task General::DelayAction(int frames, engine::Action<> action) {
    // An empty action ends the task without waiting; zero frames run it at once.
    if (!action) co_return;
    while (frames-- > 0) co_await engine::NextFrame();
    action();
}

}  // namespace game::Utils
