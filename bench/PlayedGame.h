#pragma once
// The game of a new player, which nobody sees, for measurements that need his files. They go with it.

#include "game/Game.h"
#include "tests/TemporaryFolder.h"

namespace bench {

class PlayedGame {
    TemporaryFolder folder;  // the game still writes there when it ends
    game::Game whole{{.dataFolder = folder.Path(), .display = engine::Display::Options{.hidden = true}}};

public:
    engine::Engine& engine = whole.engine;

    void Frames(int count) {
        while (count-- > 0) engine.Frame(1 / 30.0);
    }
};

}  // namespace bench
