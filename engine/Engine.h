#pragma once
// One run of the game: owns the world and all services, and plays frame after frame, always in the same order.

#include "engine/content/Scenes.h"
#include "engine/core/World.h"

namespace engine {

class Engine {
public:
    Engine();
    ~Engine();
    static Engine& Current();

    // Plays one frame, `seconds` of real time after the one before.
    void Frame(double seconds);

    World world;
    Scenes scenes;
};

}  // namespace engine
