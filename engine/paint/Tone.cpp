#include "engine/paint/Tone.h"

#include <charconv>

#include "engine/data/ReadValue.h"

namespace engine {

Tone::Tone(std::string_view text) : name(text) {
    const size_t blank = text.find(' ');
    if (blank == text.npos || text.back() != '%') return;
    int percent = 0;
    const char* end = text.data() + text.size() - 1;
    const auto [stop, error] = std::from_chars(text.data() + blank + 1, end, percent);
    if (error != std::errc() || stop != end || percent < 0 || percent > 100) return;
    name.resize(blank);
    strength = static_cast<float>(percent) / 100;
}

void ReadValue(const Json& json, Tone& out, const Place& place) {
    std::string text;
    ReadValue(json, text, place);
    out = Tone(text);
}

Json WriteValue(const Tone& tone, JsonForm) {
    if (tone.strength == 1) return tone.name;
    return tone.name + " " + std::to_string(std::lround(tone.strength * 100)) + "%";
}

}  // namespace engine
