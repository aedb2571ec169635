#pragma once
// What a player hears, as a file to listen to and to measure.

#include <filesystem>

namespace journey {

// Plays a journey and writes what is heard in it. Prints when each sound began, which came twice at once, and how loud
// it all was.
void WritePlayedSounds(const std::filesystem::path& journey, const std::filesystem::path& file);

}  // namespace journey
