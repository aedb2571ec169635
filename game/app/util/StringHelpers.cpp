#include "game/app/util/StringHelpers.h"

#include <stdexcept>

namespace game::Utils {

std::string StringHelpers::AddSpacesToSentence(std::string_view text, bool preserveAcronyms) {
    const auto isUpper = [&](size_t at) { return text[at] >= 'A' && text[at] <= 'Z'; };
    std::string spaced;
    for (size_t i = 0; i < text.size(); ++i) {
        if (i > 0 && isUpper(i)) {
            const bool newWord = text[i - 1] != ' ' && !isUpper(i - 1);
            const bool afterAcronym = isUpper(i - 1) && i + 1 < text.size() && !isUpper(i + 1);
            if (newWord || (preserveAcronyms && afterAcronym)) spaced += ' ';
        }
        spaced += text[i];
    }
    return spaced;
}

engine::DateTime Convert::ToDateTime(std::string_view text) {
    if (text.empty()) return {};
    const std::optional<engine::DateTime> date = engine::DateTime::Parse(text);
    if (!date) throw std::invalid_argument("\"" + std::string(text) + "\" is no date");
    return *date;
}

}  // namespace game::Utils
