#pragma once
// The game of a new player, which nobody sees, for measurements that need his files. They go with it.

#include "game/Game.h"
#include "game/cats/PlayerKitties.h"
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
    // Cats that live nowhere yet, from "C10000" on.
    static void AddCats(int count) {
        game::PlayerKitties& cats = *game::PlayerKitties::Instance();
        for (int i = 0; i < count; ++i) {
            const auto cat = std::make_shared<game::CustomRuredAttributes>(*cats.Dive());
            cat->catId = "C" + std::to_string(10000 + i);
            cat->rarity = game::Rarity::Common;
            cat->placed = false;
            cats.AddToCatCollection(cat);
        }
    }
};

}  // namespace bench
