#pragma once
// Tools for engineers: grant seasonal things, fill the house, and so on. The game never uses them by itself. A feature
// that wants some joins DebugMenu from its own files.

#include <memory>
#include <string>
#include <vector>

#include "game/app/util/StepList.h"

namespace game {

class CustomRuredAttributes;

// Who is called home before "Return All Cats To Collection" takes all cats out of their rooms.
enum class CallHome { Explorers };

// Each button's id begins with the prefix.
void ConfigureDebugMenus(const std::string& prefix);

// Copies of cats of the catalogue, as if the player had found them. Ids that aren't there are left out, and so are cats
// that the player has.
void AddDebugCats(const std::vector<std::string>& catIds);
// A new common cat of that level, with its first treat and its first hat if they are wanted.
std::shared_ptr<CustomRuredAttributes> AddDebugRuredToCollection(int level, bool addTreat, bool addHat);
// One more of each piece, in store.
void AddDebugFurniture(const std::vector<std::string>& furnitureIds);

}  // namespace game
