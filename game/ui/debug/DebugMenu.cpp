/*
 * Keeps two lists that other code fills, one of buttons and one of switches, and runs an entry by
 * its id. Both setters go through SetEntry, which updates an entry or appends it, so an id stands
 * at most once in a list. A screen reads the lists to build its widgets and comes back through
 * Run.
 */
#include "game/ui/debug/DebugMenu.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "game/ui/debug/DebugMenuPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

namespace {

PerRun<std::vector<DebugMenu::Button>> debugButtons;
PerRun<std::vector<DebugMenu::Toggle>> debugToggles;

// None for an unknown id.
template <class Entry>
Entry* FindEntry(std::vector<Entry>& entries, std::string_view id) {
    const auto found = std::ranges::find(entries, id, &Entry::id);
    return found == entries.end() ? nullptr : &*found;
}

// A known id keeps its place in the list and gets a new label and function. The returned reference
// holds only until the list grows or shrinks.
template <class Entry, class Function>
Entry& SetEntry(std::vector<Entry>& entries, std::string_view id, std::string_view label, Function function) {
    Entry* entry = FindEntry(entries, id);
    if (!entry) entry = &entries.emplace_back();
    entry->id = id;
    entry->label = label;
    entry->function = std::move(function);
    return *entry;
}

}  // namespace

// --- Buttons

const std::vector<DebugMenu::Button>& DebugMenu::Buttons() {
    return *debugButtons;
}

void DebugMenu::SetFunction(std::string_view id, std::string_view label, DebugFunction function) {
    // An empty function is refused here, so Run can call what it finds without a check.
    if (!function) return Log::Error("Method must be supplied to SetFunction call.");
    SetEntry(*debugButtons, id, label, std::move(function));
}

void DebugMenu::RemoveButton(std::string_view id) {
    std::erase_if(*debugButtons, [&](const Button& button) { return button.id == id; });
}

// --- Switches

const std::vector<DebugMenu::Toggle>& DebugMenu::Toggles() {
    return *debugToggles;
}

void DebugMenu::SetToggle(std::string_view id, std::string_view label, bool initialValue,
                          DebugToggleFunction function) {
    if (!function) return Log::Error("Method must be supplied to SetToggle call.");
    // Joining again also sets the switch back to initialValue, whatever it had been turned to.
    SetEntry(*debugToggles, id, label, std::move(function)).checked = initialValue;
}

void DebugMenu::RemoveToggle(std::string_view id) {
    std::erase_if(*debugToggles, [&](const Toggle& toggle) { return toggle.id == id; });
}

// --- Both

// What runs may change the lists.
bool DebugMenu::Run(std::string_view id) {
    // Buttons come first: if a switch has the same id as a button, Run presses the button.
    if (const Button* button = FindEntry(*debugButtons, id)) {
        // The function is copied because it may remove its own button or add others, which would
        // destroy or move the stored one during the call. For the same reason, the entry isn't
        // touched afterwards.
        const DebugFunction function = button->function;
        function();
        return true;
    }
    Toggle* toggle = FindEntry(*debugToggles, id);
    if (!toggle) return false;
    // The new position is stored before the function hears of it: a switch at false becomes true,
    // and then function(true) runs.
    const bool checked = toggle->checked = !toggle->checked;
    const DebugToggleFunction function = toggle->function;
    function(checked);
    return true;
}

void DebugMenu::Show() {
    if (PanelManager* panels = PanelManager::Instance()) panels->ShowPanel<DebugMenuPanel>();
}

void DebugMenu::Close() {
    PanelManager* panels = PanelManager::Instance();
    // Closing is harmless when the panel isn't open or there is no PanelManager.
    if (panels && panels->IsPanelActive<DebugMenuPanel>()) panels->HidePanel<DebugMenuPanel>();
}

}  // namespace game
