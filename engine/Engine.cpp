#include "engine/Engine.h"

#include <stdexcept>

#include "engine/animation/Tweens.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"

namespace engine {

namespace {
Engine* current = nullptr;
}

Engine::Engine() {
    current = this;
}

Engine::~Engine() {
    current = nullptr;
}

Engine& Engine::Current() {
    if (!current) throw std::logic_error("The engine is not running");
    return *current;
}

void Engine::Frame(double seconds) {
    Time::Advance(seconds);
    world.RunFirstFrames();
    world.RunFrames();
    world.RunningTasks().RunDue();
    Tweens::Advance();
    world.RunAfterFrames();
    world.RunningTasks().RunFrameEnd();
    world.RemoveDestroyed();
    scenes.Advance();
}

}  // namespace engine
