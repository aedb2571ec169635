#pragma once
// Cats for pictures of the panels of trips.

#include "game/cats/CustomRuredAttributes.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

// A player with so many cats, and their portraits. The first ones live in the house; one has a long name.
const std::vector<CatRecord>& MakeTripCats(int count, int placed);

}  // namespace game
