#pragma once
// What a player's finger reaches: buttons that lie on the screen and below nothing else, and that answer.

#include <optional>
#include <string_view>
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
// The middle of what can be seen or touched of it, or a place so far up, in pixels; none for what lies behind the
// player.
std::optional<engine::Vector2> MiddleOf(const engine::SceneObject& object, float height = 0.5f);
bool IsInReach(const game::RuredButton& button);
// Whether it ends the game, begins it anew, or belongs to the workshop.
bool IsNoPlay(const engine::SceneObject& touched);
// Whether there is something else to touch, or nothing.
bool IsPlay(engine::Vector2 place);
// Whether it stands in the house, or floats over it: it is touched where no widget lies above it.
bool IsInHouse(const engine::SceneObject& object);
// Where such things are touched whose paths end so: rooms, cats, signs.
std::vector<engine::Vector2> PlacesInHouse(std::string_view pathEnd);
// All of them below an object.
std::vector<game::RuredButton*> ButtonsInReach(const engine::SceneObject& below);
// All there are.
std::vector<game::RuredButton*> ButtonsInReach();

}  // namespace journey
