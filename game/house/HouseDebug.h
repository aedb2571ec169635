#pragma once
// Tools for engineers: grant seasonal things, fill the house, and so on. The game never uses them by itself. A feature
// that wants some joins DebugMenu from its own files.

#include <string>
#include <vector>

namespace game {

// Each button's id begins with the prefix.
void ConfigureDebugMenus(const std::string& prefix);

// Copies of cats of the catalogue, as if the player had found them. Ids that aren't there are left out, and so are cats
// that the player has.
void AddDebugCats(const std::vector<std::string>& catIds);
// One more of each piece, in store.
void AddDebugFurniture(const std::vector<std::string>& furnitureIds);

}  // namespace game
