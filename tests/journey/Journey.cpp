#include "tests/journey/Journey.h"

#include <fstream>
#include <iomanip>
#include <sstream>
#include <stdexcept>

namespace journey {

std::vector<std::string> SplitWords(const std::string& line) {
    std::vector<std::string> words;
    std::istringstream stream(line);
    std::string word;
    while (stream >> std::quoted(word) && (word.empty() || word[0] != '#')) words.push_back(word);
    return words;
}

std::vector<Step> ReadSteps(const std::filesystem::path& file) {
    std::ifstream stream(file);
    if (!stream) throw std::runtime_error("There is no journey " + file.string());
    std::vector<Step> steps;
    std::string text;
    for (int line = 1; std::getline(stream, text); ++line)
        if (std::vector<std::string> words = SplitWords(text); !words.empty())
            steps.push_back({line, text, std::move(words)});
    return steps;
}

}  // namespace journey
