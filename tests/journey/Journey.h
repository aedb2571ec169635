#pragma once
// A player's path as text: one step a line, "#" before comments, quotes around words with spaces.

#include <filesystem>
#include <optional>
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

// Whether a step is written as its usage says, such as "wait TIME | wait NUMBER frames". Words in capitals stand for
// any word, but a TIME, a DATE and a NUMBER must be one.
bool Fits(const std::vector<std::string>& words, const std::string& usage);

// "2s", "1.5m", "8h" or "3d" in seconds, also with a sign before it; none for anything else.
std::optional<double> Seconds(const std::string& time);

}  // namespace journey
