#pragma once
// The player has touched what the game still keeps closed. Whoever shows him what to do now shows it again.

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"

namespace game {

inline engine::PerRun<engine::Event<>> onTouchedTooEarly;

}  // namespace game
