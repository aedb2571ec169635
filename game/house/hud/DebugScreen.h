#pragma once
// A function of the debug menu that opens a screen: the menu makes way for it first. Nothing opens while the story
// keeps the player in the first room.

#include <string_view>

#include "game/ui/debug/DebugMenu.h"

namespace game {

void SetDebugScreen(std::string_view id, std::string_view label, DebugMenu::DebugFunction show);

}  // namespace game
