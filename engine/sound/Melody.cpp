/*
 * Turns text into notes with a pitch in hertz and a start and length in beats. ParseMelody takes
 * the text word by word, and the melody's running length is where the next note starts. ReadValue
 * joins listed lines into one text first, and hands a DataError on to the place it reads from.
 */
#include "engine/sound/Melody.h"

#include <cmath>

#include "engine/data/NumberText.h"

namespace engine {
namespace {

// An empty optional compares as less than any number, so unreadable text gives nothing, just as
// zero and negative numbers do.
std::optional<float> ReadNumber(std::string_view text) {
    const std::optional<float> number = ParseNumber<float>(text);
    return number > 0 ? number : std::nullopt;
}

std::optional<float> ReadPitch(std::string_view name) {
    if (name.empty()) return {};
    if (std::isdigit(static_cast<unsigned char>(name[0]))) return ReadNumber(name);
    constexpr std::string_view letters = "C D EF G A B";
    size_t halfTones = letters.find(name[0]);
    if (halfTones == letters.npos || name.size() < 2) return {};
    int sharp = name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 0;
    std::string_view octave = name.substr(sharp ? 2 : 1);
    if (octave.size() != 1 || !std::isdigit(static_cast<unsigned char>(octave[0]))) return {};
    // A letter's index in the list is its half tones above C, with A at 9. F#4 gives 5 + 1 - 9 =
    // -3, about 370 Hz.
    int fromA4 = static_cast<int>(halfTones) + sharp - 9 + 12 * (octave[0] - '4');
    return 440 * std::exp2(static_cast<float>(fromA4) / 12);
}

// Cuts off and returns what stands before the separator.
std::string_view TakeUntil(std::string_view& text, std::string_view separators) {
    size_t end = std::min(text.find_first_of(separators), text.size());
    std::string_view taken = text.substr(0, end);
    text.remove_prefix(std::min(end + 1, text.size()));
    return taken;
}

}  // namespace

Melody ParseMelody(const std::string& text) {
    Melody melody;
    melody.text = text;
    std::optional<float> barStart;
    float barLength = 0;
    for (std::string_view left = text; !left.empty();) {
        std::string_view word = TakeUntil(left, " \n");
        if (word.empty()) continue;
        if (word == "|") {
            // Before the first bar line this is 0, so an upbeat may have any length.
            float length = melody.length - barStart.value_or(melody.length);
            if (barLength > 0 && length > 0 && std::abs(length - barLength) > 0.001f)
                throw DataError("a bar of " + Shown(length) + " beats follows bars of " + Shown(barLength));
            // Two bar lines in a row measure 0, which must not wipe out the known length.
            barLength = std::max(barLength, length);
            barStart = melody.length;
            continue;
        }
        std::string_view names = word, length = "1";
        if (size_t colon = word.find(':'); colon != word.npos) {
            names = word.substr(0, colon);
            length = word.substr(colon + 1);
        }
        std::optional<float> beats = ReadNumber(length);
        if (!beats) throw DataError("\"" + std::string(word) + "\" has no length after its colon");
        // Whether more follows is settled before the name is cut off, so "C4+" still reads the
        // empty name after its plus and is refused. Notes of a chord share one start; the length
        // grows once, after the loop.
        for (bool more = names != "-"; more;) {
            more = names.find('+') != names.npos;
            std::optional<float> hertz = ReadPitch(TakeUntil(names, "+"));
            if (!hertz) throw DataError("\"" + std::string(word) + "\" is no note");
            melody.notes.push_back({*hertz, melody.length, *beats});
        }
        melody.length += *beats;
    }
    return melody;
}

void ReadValue(const Json& json, Melody& out, const Place& place) {
    std::string text;
    if (json.is_string()) {
        text = json;
    } else {
        std::vector<std::string> lines;
        ReadValue(json, lines, place);
        // The line break keeps the last word of one line apart from the first of the next.
        for (const std::string& line : lines) text += line + "\n";
    }
    try {
        out = ParseMelody(text);
    } catch (const DataError& error) {
        place.Fail(json, error.what());
    }
}

Json WriteValue(const Melody& melody, JsonForm) {
    return melody.text;
}

}  // namespace engine
