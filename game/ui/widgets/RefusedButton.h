#pragma once
// A button has refused a touch, since now isn't the time. Whoever knows why says so.

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "engine/core/SceneObject.h"

namespace game {

inline engine::PerRun<engine::Event<const engine::SceneObject&>> onButtonRefused;

}  // namespace game
