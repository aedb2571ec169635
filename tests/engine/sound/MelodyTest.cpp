/*
 * Reads melodies from short texts and compares pitch, start and length of the notes, then checks
 * the exact message for each kind of mistake.
 */
#include "engine/sound/Melody.h"

#include <gmock/gmock.h>

namespace engine {
namespace {

using testing::ElementsAre;
using testing::FloatNear;

// Pitch, start and length of each note.
std::vector<std::array<float, 3>> Notes(const std::string& text) {
    std::vector<std::array<float, 3>> notes;
    for (const Note& note : ParseMelody(text).notes) notes.push_back({note.hertz, note.start, note.length});
    return notes;
}

auto IsNote(float hertz, float start, float length) {
    return ElementsAre(FloatNear(hertz, 0.01f), FloatNear(start, 0.001f), FloatNear(length, 0.001f));
}

TEST(Melody, IsReadFromText) {
    // A note without a length lasts 1. The rest gives no note but takes time, so the last two
    // start at 1 + 2 + 0.5 = 3.5, together because a plus joins them.
    EXPECT_THAT(Notes("A4 C4:2 -:0.5 Bb3+F#5:3"), ElementsAre(IsNote(440, 0, 1), IsNote(261.63f, 1, 2),
                                                              IsNote(233.08f, 3.5f, 3), IsNote(739.99f, 3.5f, 3)));
    EXPECT_THAT(Notes("800:0.1 25"), ElementsAre(IsNote(800, 0, 0.1f), IsNote(25, 0.1f, 1)));
    // 2 + 3 + 3 + 3 = 11: bar lines take no time, a rest at the end counts, and the first bar may
    // be shorter.
    EXPECT_FLOAT_EQ(ParseMelody("C4:2 | C4:3 | D4 E4 F4 |\n| -:3").length, 11);
}

TEST(Melody, SaysWhatIsWrong) {
    for (auto [text, problem] : {std::pair("C4 H4", "\"H4\" is no note"),
                                 {"C4+", "\"C4+\" is no note"},
                                 {"C", "\"C\" is no note"},
                                 {"C4:", "\"C4:\" has no length after its colon"},
                                 {"C4:-1", "\"C4:-1\" has no length after its colon"},
                                 {"| C4 D4 | E4:3 |", "a bar of 3.0 beats follows bars of 2.0"}}) {
        try {
            ParseMelody(text);
            // Reached only if the text was accepted.
            ADD_FAILURE() << text;
        } catch (const DataError& error) {
            EXPECT_STREQ(error.what(), problem);
        }
    }
}

}  // namespace
}  // namespace engine
