#pragma once
// What engineers can do out of turn: whoever knows how joins with a function, under an id of its own. Journeys run them
// with "debug ID".
//
//     DebugMenu::SetFunction("HatManager_AddHats", "Add 3 of each hat", {this, &HatManager::AddHats});

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Action.h"

namespace game {

class DebugMenu {
public:
    using DebugFunction = engine::Action<>;
    struct Button {
        std::string id, label;
        DebugFunction function;
    };

    // In the order in which they joined. Another function under the same id takes the place of the first.
    static const std::vector<Button>& Buttons();
    static void SetFunction(std::string_view id, std::string_view label, DebugFunction function);
    static void RemoveButton(std::string_view id);
    // False for an unknown id.
    static bool Run(std::string_view id);
};

}  // namespace game
