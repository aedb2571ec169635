#pragma once

#include "engine/interface/Slider.h"

namespace game {

// Moves a bar from one part of it to another, a whole bar in a second of real time.
engine::Task FillBar(engine::Ref<engine::Slider> bar, float from, float to);

}  // namespace game
