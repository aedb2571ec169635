#pragma once
// What cats say. Each has a voice of its own, a little higher or lower than others, and keeps it. None comes back when
// nothing is to be heard.

#include <optional>

#include "engine/sound/SoundSource.h"

namespace game {

class CustomRuredAttributes;
class RuredController;

// From where the cat is; without a place, it is heard the same from everywhere.
engine::SoundSource* Meow(const CustomRuredAttributes& cat, const std::optional<engine::Vector3>& place = {});
// While the player looks at a room or a cat.
engine::SoundSource* MeowInHouse(const RuredController& cat);
// Its answer to a tap.
engine::SoundSource* Trill(const RuredController& cat);

}  // namespace game
