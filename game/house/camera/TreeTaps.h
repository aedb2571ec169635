#pragma once

#include <functional>

#include "engine/core/PerRun.h"

namespace engine {
class SceneObject;
}

namespace game {

// A tree of the garden was tapped, with the whole house in view: whether it had something for the player.
inline engine::PerRun<std::function<bool(engine::SceneObject& tree)>> onTreeTapped;

}  // namespace game
