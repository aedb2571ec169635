#include "game/ui/panels/OverHouse.h"

#include <algorithm>

#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(OverHouse)

// A cat that is being looked at stands on the stack as an empty screen, with what the player does then: ReadingWords.
bool OverHouse::Delays(const Panel& screen) {
    const std::vector<Ref<Panel>>& stack = PanelManager::Instance()->ActivePanels();
    return std::any_of(std::ranges::find(stack, &screen, &Ref<Panel>::Get), stack.end(), [](const Ref<Panel>& above) {
        const auto* overHouse = above ? above->Object().Get<OverHouse>() : nullptr;
        return overHouse && overHouse->IsEmpty() && above->WhatPlayerDoes() == Doing::ReadingWords;
    });
}

}  // namespace game
