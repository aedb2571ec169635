/*
 * Checks how numbers become text, how values are put into numbered places of a text, and how text
 * is read back as a number. The tables pair a value and a format with the expected text. Places or
 * formats that cannot be understood are expected to leave readable output, not an error.
 */
#include "engine/data/Format.h"
#include "engine/data/NumberText.h"

#include <gtest/gtest.h>
#include <cmath>

namespace engine {

namespace {
enum class Currency { Coins, Gems };
BOOST_DESCRIBE_ENUM(Currency, Coins, Gems)
}  // namespace

TEST(Format, WritesNumbersAsPlayersReadThem) {
    // Halves round away from zero, judged by the shortest decimal text: 9.995 is stored slightly
    // below that, yet gives 10.00. Rounding comes before grouping, so 999.5 becomes 1,000, and
    // -0.4 loses its sign along with its digits.
    const std::tuple<FormatValue, const char*, const char*> cases[] = {
        {0, "n0", "0"},
        {999, "n0", "999"},
        {1250, "n0", "1,250"},
        {-1250, "n0", "-1,250"},
        {-123456, "n0", "-123,456"},
        {std::numeric_limits<int64_t>::min(), "n0", "-9,223,372,036,854,775,808"},
        {std::numeric_limits<uint64_t>::max(), "n0", "18,446,744,073,709,551,615"},
        {999.5f, "n0", "1,000"},
        {999999.5, "n0", "1,000,000"},
        {1234.56, "n1", "1,234.6"},
        {-0.4f, "n0", "0"},
        {1.5f, "#", "2"},
        {2.5f, "0", "3"},
        {0.4f, "#", "0"},
        {1.01f, "F1", "1.0"},
        {0.25f, "F1", "0.3"},
        {1.35f, "F1", "1.4"},  // though its last digits, which nobody sees, are 1.35000002
        {9.995, "F2", "10.00"},
        {30, "F2", "30.00"},
        {7, "X2", "07"},
        {39u, "X2", "27"},
        {5.5f, "", "5.5"},
        {-3.5, "", "-3.5"},
        {10.f, "", "10"},
        {0.1f, "", "0.1"},
        {1e9f, "", "1000000000"},
        {1e-7, "", "0.0000001"},
        {std::nanf(""), "n0", "NaN"},
        {-INFINITY, "F1", "-Infinity"},
        {12, "nonsense", "12"},
    };
    for (const auto& [value, format, text] : cases) EXPECT_EQ(value.Text(format), text) << format;
    // One sign, 309 digits and a comma before each full group of three after the first digits: 308
    // / 3 = 102.
    EXPECT_EQ(FormatNumber(-1e308, "n0").size(), 1 + 309 + 102u);
}

TEST(Format, PutsValuesIntoTexts) {
    EXPECT_EQ(Format("{0} / {1:n0}", 7, 3000), "7 / 3,000");
    EXPECT_EQ(Format("<sprite name=\"{0}\"> {1:n0}", Currency::Gems, 1250), "<sprite name=\"Gems\"> 1,250");
    // Inserted text is not searched for places again, so the "{0}" that came from an argument
    // stays.
    EXPECT_EQ(Format("{1}{0}{1}", "a", std::string("{0}")), "{0}a{0}");
    EXPECT_EQ(Format("{0:0}% {{x}}", 14.5f), "15% {x}");
    EXPECT_EQ(Format("{0}", true), "True");
    // Only one value is given, so {1} has none and stays as written, like each brace that holds no
    // plain index.
    EXPECT_EQ(Format("{1} {level} {0 } { } {-1} {", 5), "{1} {level} {0 } { } {-1} {");
    EXPECT_EQ(Format("no place", std::vector<FormatValue>{1}), "no place");
}

TEST(Format, ReadsOnlyWholeNumbersInRange) {
    EXPECT_EQ(ParseNumber<int>("12"), 12);
    EXPECT_EQ(ParseNumber<int64_t>("-9223372036854775808"), std::numeric_limits<int64_t>::min());
    EXPECT_EQ(ParseNumber<float>("2.5"), 2.5f);
    for (const char* text : {"", "abc", "12a", "1.5", "2147483648", " 1"})
        EXPECT_EQ(ParseNumber<int>(text), std::nullopt) << text;
}

}  // namespace engine
