#pragma once
// What engineers can do out of turn: whoever knows how joins with a function or a switch, under an id of its own. The
// settings show all of them, and journeys run them with "debug ID".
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
    using DebugToggleFunction = engine::Action<bool>;
    struct Button {
        std::string id, label;
        DebugFunction function;
    };
    struct Toggle {
        std::string id, label;
        DebugToggleFunction function;
        bool checked = false;
    };

    // In the order in which they joined. Another function under the same id takes the place of the first.
    static const std::vector<Button>& Buttons();
    static void SetFunction(std::string_view id, std::string_view label, DebugFunction function);
    static void RemoveButton(std::string_view id);

    // The function hears how the switch stands after each click.
    static const std::vector<Toggle>& Toggles();
    static void SetToggle(std::string_view id, std::string_view label, bool initialValue, DebugToggleFunction function);
    static void RemoveToggle(std::string_view id);

    // Presses a button or turns a switch. False for an unknown id.
    static bool Run(std::string_view id);

    // Opens the screen with all of these, if the scene has it, and closes it.
    static void Show();
    static void Close();
};

}  // namespace game
