#pragma once
// Small things to do with texts.

#include <string>
#include <string_view>

#include "engine/data/DateTime.h"

namespace game::Utils {

class StringHelpers {
public:
    // "RuredQuestName" becomes "Rured Quest Name"; with acronyms kept, "XPDoubler" becomes "XP Doubler".
    static std::string AddSpacesToSentence(std::string_view text, bool preserveAcronyms);

    // Whether there is nothing to be seen of it. Many writings have blanks of their own, and letters that draw nothing.
    static bool IsBlank(std::string_view text);

    static bool IsNotNullOrEmptyAndMatches(std::string_view a, std::string_view b) { return !a.empty() && a == b; }
};

class Convert {
public:
    // "Never" for an empty text. Throws std::invalid_argument for one that is no date.
    static engine::DateTime ToDateTime(std::string_view text);
};

}  // namespace game::Utils
