#pragma once
// The whole game in one object: starts it, plays its frames, ends it. The program runs one of these, and so does
// a test that plays a journey.

#include "engine/Engine.h"

namespace game {

class Game {
public:
    // Reads the content and enters the first scene. Throws ContentError for a fault in the content.
    explicit Game(engine::Engine::Options options);

    engine::Engine engine;
};

}  // namespace game
