#include "game/ui/debug/DebugMenu.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"

namespace game {

using namespace engine;

namespace {

PerRun<std::vector<DebugMenu::Button>> debugButtons;

auto FindButton(std::string_view id) {
    return std::ranges::find(*debugButtons, id, &DebugMenu::Button::id);
}

}  // namespace

const std::vector<DebugMenu::Button>& DebugMenu::Buttons() {
    return *debugButtons;
}

void DebugMenu::SetFunction(std::string_view id, std::string_view label, DebugFunction function) {
    if (!function) return Log::Error("Method must be supplied to SetFunction call.");
    auto button = FindButton(id);
    if (button == debugButtons->end()) button = debugButtons->insert(button, Button{std::string(id), {}, {}});
    button->label = label;
    button->function = std::move(function);
}

void DebugMenu::RemoveButton(std::string_view id) {
    std::erase_if(*debugButtons, [&](const Button& button) { return button.id == id; });
}

bool DebugMenu::Run(std::string_view id) {
    const auto button = FindButton(id);
    if (button == debugButtons->end()) return false;
    // It may change the list.
    const DebugFunction function = button->function;
    function();
    return true;
}

}  // namespace game
