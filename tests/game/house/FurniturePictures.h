#pragma once
// Strips of pictures of all that a cat does at furniture:  ./test --furniture FOLDER [ID...]
//
// One file for each piece, the first visit above the second, from left to right.

#include <filesystem>
#include <string>
#include <vector>

namespace game {

// Draws the pieces whose ids begin with one of the words; without words all.
void DrawFurniturePictures(const std::filesystem::path& folder, const std::vector<std::string>& words = {});

}  // namespace game
