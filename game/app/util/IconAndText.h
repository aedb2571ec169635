#pragma once
// Rich texts about prices and locks.

#include <optional>
#include <string>

namespace game::Utils {

class IconAndText {
public:
    // A lock, and the star of the level beside or below it.
    static std::string UnlocksAtLevel(std::optional<int> level, bool newLine);

    // "Spend 5 gems?"
    static std::string SpendCurrency(bool gems, std::optional<int> count, bool titleCase);

    // "gem", "Gems", "coin"...
    static std::string CurrencyText(bool gems, bool moreThanOne, bool titleCase);
};

}  // namespace game::Utils
