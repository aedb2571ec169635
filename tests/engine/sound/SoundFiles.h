#pragma once
// How sounds reach the ear, and all of them as files to listen to:  ./test --sounds FOLDER

#include <cstdint>
#include <filesystem>
#include <vector>

namespace engine {

// In decibels; 0 is the loudest that a file can hold.
struct Hearing {
    float loudness = 0;  // of its loudest moment
    float peak = 0;
    float lostOnPhone = 0;  // of the loudness, through a speaker that plays nothing below 450 Hz

    static Hearing Of(const std::vector<int16_t>& recording);
};

// The clips of a group don't differ by more, in decibels.
constexpr float evenly = 3;

// One WAV file for each clip. Prints a table of them, and then each group whose clips aren't equally loud.
void WriteSoundFiles(const std::filesystem::path& folder);

}  // namespace engine
