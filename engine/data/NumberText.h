#pragma once
// Numbers as texts and back, the same in every country.

#include <charconv>
#include <concepts>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Writes a number in one of the formats that texts use:
//   ""       123456.789   the fewest digits that say it exactly
//   "n0"     123,457      in groups, with as many decimals as the digit says
//   "F1"     123456.8     with as many decimals as the digit says
//   "0", "#" 123457       without decimals
//   "X2"     7F           in base 16, with at least as many digits as it says
// Halves are rounded away from zero, as the reader of the digits expects: 0.25 in "F1" is 0.3.
std::string FormatNumber(int64_t value, std::string_view format = "");
std::string FormatNumber(uint64_t value, std::string_view format = "");
std::string FormatNumber(float value, std::string_view format = "");
std::string FormatNumber(double value, std::string_view format = "");
std::string FormatNumber(std::integral auto value, std::string_view format = "") {
    using Widest = std::conditional_t<std::is_signed_v<decltype(value)>, int64_t, uint64_t>;
    return FormatNumber(static_cast<Widest>(value), format);
}

// The number that a whole text holds; nothing for any other text, and for a number that does not fit.
template <class T>
std::optional<T> ParseNumber(std::string_view text) {
    T number{};
    const char* end = text.data() + text.size();
    auto [stop, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || stop != end) return std::nullopt;
    return number;
}

}  // namespace engine
