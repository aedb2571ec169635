#pragma once
// Pictures of all furniture, each piece while a cat uses it:  ./test --furniture FOLDER [ID...]
//
// They stand side by side on sheets, in the order of the catalogue.

#include <filesystem>
#include <string>
#include <vector>

namespace game {

// Draws the pieces whose ids begin with one of the words; without words all.
void DrawFurniturePictures(const std::filesystem::path& folder, const std::vector<std::string>& words = {});

}  // namespace game
