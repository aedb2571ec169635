/*
 * Splits a tone's text into name and strength, and joins them again for writing.
 */
#include "engine/paint/Tone.h"

#include "engine/data/NumberText.h"
#include "engine/data/ReadValue.h"

namespace engine {

// In "white 60%" the blank is at 5, so two characters from 6 on give 60: the name "white" at
// strength 0.6. Any other form stays whole as the name.
Tone::Tone(std::string_view text) : name(text) {
    const size_t blank = text.find(' ');
    if (blank == text.npos || text.back() != '%') return;
    const std::optional<int> percent = ParseNumber<int>(text.substr(blank + 1, text.size() - blank - 2));
    if (!percent || *percent < 0 || *percent > 100) return;
    name.resize(blank);
    strength = static_cast<float>(*percent) / 100;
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
