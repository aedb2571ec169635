#pragma once
// Writes all sounds and all music as files, to listen to them and to measure them:  ./test --sounds FOLDER

#include <filesystem>

namespace engine {

// One WAV file for each clip. Prints a table: how long and how loud each is, and what a phone's speaker leaves of it.
void WriteSoundFiles(const std::filesystem::path& folder);

}  // namespace engine
