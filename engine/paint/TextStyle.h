#pragma once
// How the letters of one role look: a title, a button, a body text. The theme holds one for each role.

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"
#include "engine/paint/Tone.h"

namespace engine {

enum class TextAlign { Left, Center, Right };
BOOST_DESCRIBE_ENUM(TextAlign, Left, Center, Right)

struct TextStyle {
    float size = 28;
    Tone color{"text"};
    // Letters darker than the outline, such as ones that a tag makes dark red, go without it.
    Tone outline;
    float outlineWidth = 0;
    float thicker = 0;         // how much wider each stroke of the letters is, for letters of size 1
    float lineHeight = 1.25f;  // from line to line, for letters of size 1
    TextAlign align = TextAlign::Left;
    int lines = 1;  // how many a label may take when it is too long for one
    // A label asks for the same room whatever its digits are, so that nothing beside a number moves while it counts.
    bool steady = false;
};
BOOST_DESCRIBE_STRUCT(TextStyle, (), (size, color, outline, outlineWidth, thicker, lineHeight, align, lines, steady))

}  // namespace engine
