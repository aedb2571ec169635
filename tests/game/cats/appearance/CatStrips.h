#pragma once
// Strips of pictures of all that a cat does, to see at a glance how it moves:  ./test --moves FOLDER [STATE...]
//
// One file for each state of content/animations/Cat.json, the whole clip from left to right, each second of it seen
// from where the player sees a room.

#include <filesystem>
#include <string>
#include <vector>

namespace game {

// Draws the states whose names contain one of the words; without words all.
void DrawCatStrips(const std::filesystem::path& folder, const std::vector<std::string>& words = {});

}  // namespace game
