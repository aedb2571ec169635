#pragma once
// Texts with places for values: Format("{0} / {1:n0}", level, 1250) gives "7 / 1,250".

#include "engine/data/Fields.h"

#include <concepts>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

// A value that goes into a text: a text, a number, true or false, or an enumeration's value by its name.
class FormatValue {
public:
    FormatValue(std::string text) : value(std::move(text)) {}
    FormatValue(std::string_view text) : value(std::string(text)) {}
    FormatValue(const char* text) : value(std::string(text)) {}
    FormatValue(bool truth) : value(truth ? "True" : "False") {}
    FormatValue(float number) : value(number) {}
    FormatValue(double number) : value(number) {}
    FormatValue(std::signed_integral auto number) : value(int64_t{number}) {}
    FormatValue(std::unsigned_integral auto number) : value(uint64_t{number}) {}
    FormatValue(DescribedEnum auto name) : value(std::string(EnumName(name))) {}

    // The value as a text; numbers in one of the formats of FormatNumber.
    std::string Text(std::string_view format = "") const;

private:
    std::variant<std::string, int64_t, uint64_t, float, double> value;
};

// Puts each value where its number stands in braces, with a format behind a colon if one is wanted. Two braces
// stand for one. What names no value stays as it is: a slip in a translation must not stop the game.
std::string Format(std::string_view pattern, const std::vector<FormatValue>& values);

template <class... T>
requires(std::convertible_to<const T&, FormatValue>&&...) std::string
    Format(std::string_view pattern, const T&... values) {
    return Format(pattern, std::vector<FormatValue>{FormatValue(values)...});
}

}  // namespace engine
