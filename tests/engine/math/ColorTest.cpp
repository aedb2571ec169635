/*
 * Checks that hex text becomes parts from 0 to 1, opaque if no alpha is given, and turns back into
 * the same text.
 */
#include "engine/math/Color.h"

#include <gtest/gtest.h>

namespace engine {

TEST(Color, ReadsHexTextAndRefusesAnythingElse) {
    EXPECT_EQ(Color::FromHex("#FF0080"), (Color{1, 0, 128 / 255.f, 1}));
    EXPECT_EQ(Color::FromHex("#FF008000"), (Color{1, 0, 128 / 255.f, 0}));
    // A sign or a "#" at the wrong end must not pass, though the length is right.
    for (const char* text : {"", "red", "#FFF", "#GG0000", "#+10000", "FF0080#"})
        EXPECT_EQ(Color::FromHex(text), std::nullopt) << text;
    for (const char* text : {"#FF0080", "#FF008000", "#01020304"}) EXPECT_EQ(Color::FromHex(text)->ToHex(), text);
}

}  // namespace engine
