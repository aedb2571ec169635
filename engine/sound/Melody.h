#pragma once
// Notes written as text:
//   C4 F#4 Bb3     notes, one beat each; 4 is the octave in the middle of a piano
//   E5:2 E5:0.5    lengths in beats
//   C4+E4+G4:4     a chord
//   -  -:3         silence
//   440  800:0.1   a pitch in hertz
//   |              a bar line: all bars between bar lines must be equally long

#include <string>
#include <vector>

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace engine {

struct Note {
    float hertz;
    float start, length;  // in beats
};

struct Melody {
    std::string text;  // as it was written
    std::vector<Note> notes;
    float length = 0;  // in beats, with the silence at the end
};

// Throws DataError for a text that is no melody.
Melody ParseMelody(const std::string& text);

// In content a melody is one text, or a list of texts that follow each other.
void ReadValue(const Json& json, Melody& out, const Place& place);
Json WriteValue(const Melody& melody, JsonForm form);

}  // namespace engine
