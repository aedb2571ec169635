#pragma once
// Panels of the game on one stack, as a scene holds them, for tests and pictures of them.

#include <string>
#include <vector>

#include "engine/content/Templates.h"
#include "engine/interface/Label.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

// Makes the manager of their stack with the popups that every scene has, and the panels of content/panels that bear
// these names.
inline engine::SceneObject& MakePanels(const std::vector<std::string>& names = {}) {
    engine::SceneObject& stack = engine::Templates::MakeInactive("managers/PanelManager");
    for (const std::string& name : names)
        if (stack.FindByEnd(name).empty()) engine::Templates::Make("panels/" + name, &stack);
    stack.SetActive(true);
    return stack;
}

// The panel of a kind, in a scene that has it.
template <class T>
T& PanelOf() {
    return *PanelManager::Instance()->GetPanel<T>();
}

// What it consists of, by the ends of their paths, and what is written there. It fails where there is no such part.
inline engine::SceneObject& PartOf(const engine::SceneObject& whole, std::string_view pathEnd) {
    return *whole.FindByEnd(pathEnd).at(0);
}
inline std::string TextIn(const engine::SceneObject& whole, std::string_view pathEnd) {
    return PartOf(whole, pathEnd).Get<engine::Label>()->Text();
}

}  // namespace game
