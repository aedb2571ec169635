#pragma once
// What somebody wrote behind "./play".

#include <string>
#include <vector>

#include "engine/Engine.h"

namespace game {

struct Arguments {
    engine::Engine::Options engine;
    std::string server;  // empty: where the settings say
    double seconds = 0;  // 0: until the player quits
    bool wantsHelp = false;

    // Throws std::invalid_argument, with a sentence that says what is wrong.
    static Arguments Read(const std::vector<std::string>& words);

    static constexpr const char* usage = R"(Whiskerholm, a game about cats in a house.
  --data FOLDER   keep the game there instead of in the user's data folder
  --server URL    reach the back end there
  --hidden        draw without a window
  --seconds N     end by itself after so many seconds
)";
};

}  // namespace game
