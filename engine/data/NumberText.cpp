/*
 * Writes numbers by working on their decimal digits, not on their values. Whole and floating
 * numbers are first written out in full, split at the point into Digits, and then rounded, grouped
 * and joined by InFormat. Base 16 has its own loop, and NaN and the infinities ignore the format.
 */
#include "engine/data/NumberText.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// A number as the digits before and after its point.
struct Digits {
    bool negative = false;
    std::string whole, fraction;

    // Takes a number written out, such as "-12.5".
    explicit Digits(std::string_view text) : negative(text.starts_with('-')) {
        // The flag counts as 1 or 0, so this drops just the minus sign.
        text.remove_prefix(negative);
        const size_t point = std::min(text.find('.'), text.size());
        whole = text.substr(0, point);
        if (point < text.size()) fraction = text.substr(point + 1);
    }

    // Rounds by the first digit that is dropped, and fills up with zeros where digits lack. 9.96
    // with one decimal: the 6 rounds up, "099" becomes "100", and that is split again into "10"
    // and "0".
    void RoundTo(size_t decimals) {
        const bool up = fraction.size() > decimals && fraction[decimals] >= '5';
        fraction.resize(decimals, '0');
        if (!up) return;
        // The zero in front stops the carry below, which would otherwise run off the start when
        // all digits are 9.
        std::string all = "0" + whole + fraction;
        size_t at = all.size() - 1;
        while (all[at] == '9') all[at--] = '0';
        all[at]++;
        fraction = all.substr(all.size() - decimals);
        const size_t unused = all[0] == '0';
        whole = all.substr(unused, all.size() - decimals - unused);
    }

    void Group() {
        // Goes from the right, so the places still to come don't shift: 1234567 gets a comma at 4,
        // then at 1.
        for (size_t at = whole.size(); at > 3;) whole.insert(at -= 3, ",");
    }

    std::string Text() const {
        // What was rounded to zero loses its minus: -0.04 in "F1" is "0.0".
        const bool zero = (whole + fraction).find_first_of("123456789") == std::string::npos;
        return (negative && !zero ? "-" : "") + whole + (fraction.empty() ? "" : "." + fraction);
    }
};

std::string InFormat(Digits digits, std::string_view format) {
    if (format.empty()) return digits.Text();
    const bool grouped = format[0] == 'n' || format[0] == 'N';
    // A format without a readable digit, such as "#" or a bare "n", means no decimals.
    const size_t decimals = ParseNumber<uint8_t>(format.substr(1)).value_or(0);
    digits.RoundTo(grouped || format[0] == 'F' ? decimals : 0);
    if (grouped) digits.Group();
    return digits.Text();
}

// A float stays a float up to here, for its own shortest digits: 0.1f gives "0.1", while as a
// double it would give 0.10000000149011612.
template <std::floating_point T>
std::string FormatFloat(T value, std::string_view format) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
    // Without an exponent, a double takes up to 309 digits before the point or about 324 behind
    // it.
    char text[400];
    const char* end = std::to_chars(text, std::end(text), value, std::chars_format::fixed).ptr;
    return InFormat(Digits(std::string_view(text, end)), format);
}

}  // namespace

std::string FormatNumber(int64_t value, std::string_view format) {
    // Negative numbers show their 64 bits: -1 in "X" is sixteen times F.
    if (format.starts_with('X')) return FormatNumber(static_cast<uint64_t>(value), format);
    return InFormat(Digits(std::to_string(value)), format);
}

std::string FormatNumber(uint64_t value, std::string_view format) {
    if (!format.starts_with('X')) return InFormat(Digits(std::to_string(value)), format);
    std::string text;
    // At least one digit, or zero would become an empty text.
    const size_t atLeast = std::max<size_t>(ParseNumber<uint8_t>(format.substr(1)).value_or(1), 1);
    for (; value > 0 || text.size() < atLeast; value /= 16) text.insert(0, 1, "0123456789ABCDEF"[value % 16]);
    return text;
}

std::string FormatNumber(float value, std::string_view format) {
    return FormatFloat(value, format);
}

std::string FormatNumber(double value, std::string_view format) {
    return FormatFloat(value, format);
}

}  // namespace engine
