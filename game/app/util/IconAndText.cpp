/*
 * Puts together texts from sprite tags, numbers and translated words. SpendCurrency gets its noun
 * from CurrencyText, which picks the translation by key.
 */
#include "game/app/util/IconAndText.h"

#include "engine/content/Texts.h"
#include "engine/data/Format.h"

namespace game::Utils {

using engine::Format;
using engine::FormatValue;
using engine::Texts;

namespace {

// A missing number leaves its place in the text empty.
FormatValue NumberOrNothing(std::optional<int> number) {
    return number ? FormatValue(*number) : FormatValue("");
}

}  // namespace

std::string IconAndText::UnlocksAtLevel(std::optional<int> level, bool newLine) {
    return Format("<sprite name=\"Lock\">{0}<sprite name=\"Star\">{1}", newLine ? "\n" : " ", NumberOrNothing(level));
}

std::string IconAndText::SpendCurrency(bool gems, std::optional<int> count, bool titleCase) {
    return Format("{0} {1} {2}?", Texts::Get("Panels/Common/Term/Spend"), NumberOrNothing(count),
                  CurrencyText(gems, count > 1, titleCase));
}

std::string IconAndText::CurrencyText(bool gems, bool moreThanOne, bool titleCase) {
    std::string word = gems ? "Gem" : "Coin";
    // Case is part of the key: "Gems" and "gems" are looked up as separate texts.
    if (!titleCase) word[0] = gems ? 'g' : 'c';
    return Texts::Get(Format("Panels/Common/Currency/{0}{1}", word, moreThanOne ? "s" : ""));
}

}  // namespace game::Utils
