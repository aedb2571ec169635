#pragma once
// Puts values where a text has tags such as "{name}". Only the text itself is searched: a cat that its player called
// "{count}" stays what it is.

#include "game/ui/panels/Translation.h"

namespace game {

// Where two tags begin at the same letter, the first of the list counts.
std::string FillTags(std::string_view text, const std::vector<Translation::KeyWordReplacement>& tags);

}  // namespace game
