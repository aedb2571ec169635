/*
 * Turns the text of a journey into steps and checks the form of their words. ReadSteps sends each
 * line through SplitWords, and Fits splits a usage in the same way, so quotes mean the same in
 * both. FitsWord then compares word by word.
 */
#include "tests/journey/Journey.h"

#include <algorithm>
#include <fstream>
#include <iomanip>
#include <sstream>
#include <stdexcept>

#include "engine/data/DateTime.h"
#include "engine/data/NumberText.h"

namespace journey {

// The quotes are gone before the test for "#", so a quoted word that begins with it ends the line
// too. An empty pair of quotes is kept as an empty word.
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
    // Empty lines and comments are counted though they give no step, so the number is that of the
    // line in the file.
    for (int line = 1; std::getline(stream, text); ++line)
        if (std::vector<std::string> words = SplitWords(text); !words.empty())
            steps.push_back({line, text, std::move(words)});
    return steps;
}

std::optional<double> Seconds(const std::string& time) {
    size_t end = 0;
    double number = 0;
    try {
        // For "1.5m" the number is 1.5 and the rest "m", which makes 90 seconds. A bare "2" leaves
        // no unit and gives none.
        number = std::stod(time, &end);
    } catch (const std::logic_error&) {
        return {};
    }
    const std::string unit = time.substr(end);
    for (auto [name, seconds] : {std::pair("s", 1.0), {"m", 60.0}, {"h", 3600.0}, {"d", 86400.0}})
        if (unit == name) return number * seconds;
    return {};
}

// --- How steps are written

static bool FitsWord(const std::string& word, const std::string& wanted) {
    // These three come first, since the last line would let any word pass for them.
    if (wanted == "TIME") return Seconds(word).has_value();
    if (wanted == "DATE") return engine::DateTime::Parse(word).has_value();
    if (wanted == "NUMBER") return engine::ParseNumber<int>(word).has_value();
    return word == wanted || (wanted[0] >= 'A' && wanted[0] <= 'Z');
}

bool Fits(const std::vector<std::string>& words, const std::string& usage) {
    std::vector<std::string> wanted;
    // The added bar closes the last choice, which would otherwise never be compared.
    for (const std::string& word : SplitWords(usage + " |")) {
        if (word != "|") {
            wanted.push_back(word);
            continue;
        }
        // With both ends given, a different number of words is no match.
        if (std::equal(words.begin(), words.end(), wanted.begin(), wanted.end(), FitsWord)) return true;
        wanted.clear();
    }
    return false;
}

}  // namespace journey
