#pragma once

#include "game/cats/CustomRuredAttributes.h"

namespace game {

class RuredItem;

// A new cat of a kind that the weekly challenge gives. Each one is a cat of its own, with a number behind the
// catalogue's id. It belongs to nobody yet.
CatRecord MakeWeeklyCat(const RuredItem& kind);

}  // namespace game
