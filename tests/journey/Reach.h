#pragma once
// What a player's finger reaches: buttons that lie on the screen and below nothing else, and that answer.

#include <vector>

#include "engine/math/Vector.h"

namespace engine {
class SceneObject;
}
namespace game {
class RuredButton;
}

namespace journey {

bool IsOnScreen(engine::Vector2 place);
// Where a finger presses it, in pixels.
engine::Vector2 MiddleOf(const game::RuredButton& button);
bool IsInReach(const game::RuredButton& button);
// Whether it ends the game, begins it anew, or belongs to the workshop.
bool IsNoPlay(const engine::SceneObject& touched);
// All of them below an object.
std::vector<game::RuredButton*> ButtonsInReach(const engine::SceneObject& below);
// All there are.
std::vector<game::RuredButton*> ButtonsInReach();

}  // namespace journey
