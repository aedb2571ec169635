#pragma once
// Text with tags, taken apart into its letters and how each stretch of them looks. The tags:
//
//   <sprite name="Coin">      a picture in the line       <color=#800000> <color=white>
//   <size=40> <size=+8> <size=-10>                        <font="..." material="Pink">   an outline of the theme
//   <b>  thicker letters                                  <br>  a new line          <lt>  a "<"
//
// End tags such as </size> end the last one of their kind. Whatever else stands in angle brackets is text.

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/math/Color.h"

namespace engine {

// How a stretch of text differs from the style it is shown in.
struct TextLook {
    std::optional<float> size;  // in place of the style's
    float larger = 0;           // added to the size
    std::optional<Color> color;
    bool thick = false;
    std::string material;
    std::string picture;  // the stretch is one placeholder, and this picture stands there

    bool operator==(const TextLook&) const = default;
};

// A stretch of letters, from one byte of the text up to another.
struct TextSpan {
    size_t start = 0, end = 0;
    TextLook look;
};

struct RichText {
    std::string text;             // always valid UTF-8
    std::vector<TextSpan> spans;  // one after the other, covering all of the text

    // Reads the tags. Bytes that are no UTF-8 become replacement characters.
    static RichText Parse(std::string_view text);

    // The text untouched, as names typed by players need it.
    static RichText Plain(std::string_view text);
};

// The text as the player reads it: without tags and pictures.
std::string ReadableText(std::string_view text);

// What somebody wrote, without broken bytes, control characters and marks that turn the direction of writing, which
// would reach beyond his own words. A name has no line breaks either.
std::string OnlyLetters(std::string_view text, bool keepsLines = false);

// The same of a name that a player typed, to stand as it is within a text with tags.
std::string AsTyped(std::string_view name);

}  // namespace engine
