#pragma once
// A player's path as text: one step a line, "#" before comments, quotes around words with spaces.

#include <filesystem>
#include <string>
#include <vector>

namespace journey {

struct Step {
    int line;
    std::string text;                // as it stands in the file
    std::vector<std::string> words;  // never empty
};

// All steps of a file. Throws std::runtime_error for a file that can't be read.
std::vector<Step> ReadSteps(const std::filesystem::path& file);

// The words of one line.
std::vector<std::string> SplitWords(const std::string& line);

}  // namespace journey
