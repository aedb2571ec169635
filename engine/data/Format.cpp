/*
 * Fills the numbered places of a pattern in one pass from left to right: plain text is copied up
 * to the next brace, the brace is interpreted, and what was used is cut off the front. Each value
 * writes itself as text, and grouped numbers may then have their signs exchanged.
 */
#include "engine/data/Format.h"

#include "engine/data/NumberSigns.h"
#include "engine/data/NumberText.h"

namespace engine {

namespace {

// Numbers in groups are there to be read by players.
std::string AsPlayersWrite(std::string number, std::string_view format) {
    if (!groupsWithPoints || !format.starts_with('n')) return number;
    // Both signs change in the same pass, so "1,250.5" becomes "1.250,5".
    for (char& sign : number)
        if (sign == ',' || sign == '.') sign = sign == ',' ? '.' : ',';
    return number;
}

}  // namespace

std::string FormatValue::Text(std::string_view format) const {
    // A text ignores the format.
    if (auto text = std::get_if<std::string>(&value)) return *text;
    if (auto number = std::get_if<int64_t>(&value)) return FormatNumber(*number, format);
    if (auto number = std::get_if<uint64_t>(&value)) return FormatNumber(*number, format);
    if (auto number = std::get_if<float>(&value)) return FormatNumber(*number, format);
    return FormatNumber(std::get<double>(value), format);
}

std::string Format(std::string_view pattern, const std::vector<FormatValue>& values) {
    std::string text;
    while (!pattern.empty()) {
        const size_t brace = std::min(pattern.find_first_of("{}"), pattern.size());
        text += pattern.substr(0, brace);
        pattern.remove_prefix(brace);
        if (pattern.empty()) break;

        const size_t end = pattern.find('}');
        // Doubled braces are tested first, or "{{0}}" would be taken for a place.
        if (pattern.starts_with("{{") || pattern.starts_with("}}")) {
            text += pattern[0];
            pattern.remove_prefix(2);
        } else if (pattern[0] == '}' || end == pattern.npos) {
            text += pattern[0];
            pattern.remove_prefix(1);
        } else {
            const std::string_view inside = pattern.substr(1, end - 1);
            // Without a colon this is the whole length, which leaves the format empty.
            const size_t colon = std::min(inside.find(':'), inside.size());
            const auto index = ParseNumber<size_t>(inside.substr(0, colon));
            const bool known = index && *index < values.size();
            const std::string_view format = inside.substr(std::min(colon + 1, inside.size()));
            // An unknown place is copied with its braces. Inserted text is not scanned again, so
            // braces in a value stay as they are.
            text +=
                known ? AsPlayersWrite(values[*index].Text(format), format) : std::string(pattern.substr(0, end + 1));
            pattern.remove_prefix(end + 1);
        }
    }
    return text;
}

}  // namespace engine
