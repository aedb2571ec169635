/*
 * Works on texts piece by piece: blanks are judged by whole Unicode characters, while spaces
 * between words go by single bytes and the capitals A to Z. Dates are left to the engine's parser.
 */
#include "game/app/util/StringHelpers.h"

#include <glib.h>

#include <stdexcept>

#include "engine/core/Contains.h"

namespace game::Utils {

bool StringHelpers::IsBlank(std::string_view text) {
    // The fillers of Korean, the empty pattern of Braille, and the hyphen that only shows where a line ends.
    constexpr gunichar drawNothing[] = {0xAD, 0x115F, 0x2800, 0x3164, 0xFFA0};
    // The loop stops at a zero byte, which a string_view need not have at its end, so it walks
    // over a copy.
    const std::string letters(text);
    for (const char* at = letters.c_str(); *at; at = g_utf8_next_char(at)) {
        const gunichar code = g_utf8_get_char(at);
        if (!g_unichar_isspace(code) && !g_unichar_iszerowidth(code) && !engine::Contains(drawNothing, code))
            return false;
    }
    // An empty text gets here at once and counts as blank.
    return true;
}

std::string StringHelpers::AddSpacesToSentence(std::string_view text, bool preserveAcronyms) {
    const auto isUpper = [&](size_t at) { return text[at] >= 'A' && text[at] <= 'Z'; };
    std::string spaced;
    for (size_t i = 0; i < text.size(); ++i) {
        if (i > 0 && isUpper(i)) {
            const bool newWord = text[i - 1] != ' ' && !isUpper(i - 1);
            // In "XPDoubler" the D follows a capital and precedes a small letter, so the space
            // goes before it: "XP Doubler". The P is followed by another capital and stays with
            // the X.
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
