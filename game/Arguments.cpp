/*
 * Turns the words behind the program's name into Arguments, in one pass from left to right, so a
 * repeated option keeps its last value. Whatever it can't use leaves as std::invalid_argument,
 * which main answers with the usage text.
 */
#include "game/Arguments.h"

#include <stdexcept>

#include "engine/data/NumberText.h"

namespace game {

namespace {

double Seconds(const std::string& text) {
    const std::optional<double> seconds = engine::ParseNumber<double>(text);
    // NaN fails the first comparison and infinity the second, so both end in the exception.
    if (seconds && *seconds > 0 && *seconds < 1e9) return *seconds;
    throw std::invalid_argument("--seconds takes a number above 0, not \"" + text + "\".");
}

}  // namespace

Arguments Arguments::Read(const std::vector<std::string>& words) {
    Arguments read;
    // Play and main read display->hidden without asking whether display is set, so it is filled
    // here whatever the words say.
    read.engine.display.emplace();
    read.engine.sound = true;
    for (auto word = words.begin(); word != words.end(); ++word) {
        const std::string& name = *word;
        const auto value = [&]() -> const std::string& {
            if (word + 1 == words.end() || (word + 1)->empty() || (word + 1)->starts_with("--"))
                throw std::invalid_argument("Something is missing behind " + name + ".");
            // Moves the loop's own iterator on, so that the value isn't read as an option next.
            // name still refers to the option in the vector.
            return *++word;
        };
        if (name == "--hidden")
            read.engine.display->hidden = true;
        else if (name == "--data")
            read.engine.dataFolder = value();
        else if (name == "--server")
            read.server = value();
        else if (name == "--seconds")
            read.seconds = Seconds(value());
        else if (name == "--help" || name == "-h")
            read.wantsHelp = true;
        else
            throw std::invalid_argument("There is no \"" + name + "\".");
    }
    if (read.engine.dataFolder.empty()) read.engine.dataFolder = engine::DataFolder::Standard("whiskerholm");
    return read;
}

}  // namespace game
