/*
 * Compares our JSON parser with the library's own on valid texts, then checks what it refuses and
 * which lines it reports. ParseJson takes strict JSON, while ParseWrittenJson also allows comments
 * and fills a list of line numbers.
 */
#include "engine/data/Json.h"

#include <gtest/gtest.h>

namespace engine {

// The tree is built in a way of our own.
TEST(Json, ReadsWhatTheLibraryReads) {
    const char* texts[] = {
        "null",
        " [ true , false,null ] ",
        "{}",
        R"({"a": [], "b": {"c": [[1], {"d": "e"}]}, "": ""})",
        "[0, -0, 12, -12, 9223372036854775807, 18446744073709551615, -9223372036854775808]",
        "[18446744073709551616, -9223372036854775809]",
        "[0.1, -0.0, 1.0, 1e3, 1E+3, 25e-1, 3.4028234663852886e38, 1e-320]",
        R"(["a \"quote\", a \\, a \/,\n\t\r\b\f", "\u00fc \ud83d\ude00", "ü, 😀"])",
    };
    for (const char* text : texts) {
        const Json read = ParseJson(text), wanted = Json::parse(text);
        EXPECT_EQ(read, wanted) << text;
        // Equal trees can still differ in how a number is held, such as 1 and 1.0; the written
        // text shows that.
        EXPECT_EQ(read.dump(), wanted.dump()) << text;
    }
}

TEST(Json, RefusesWhatIsNone) {
    // Comments belong here too, as ParseJson does not accept them.
    const char* texts[] = {
        "",        " ",      "[",    "]",        "{",      "[1,]", "[,1]",    "[1 2]",       "{\"a\"}", "{\"a\":}",
        "{a: 1}",  "{1: 1}", "01",   "1.",       ".5",     "+1",   "-",       "1e",          "0x1",     "1e999",
        "tru",     "nullx",  "NaN",  "\"a",      "\"\n\"", "'a'",  "\"\\x\"", "\"\\ud800\"", "[1] 2",   "\"\xff\"",
        "// a\n1", "{}}",    "\"\\", "\"\xc3\"", "[1]//",
    };
    for (const char* text : texts) EXPECT_THROW(ParseJson(text), JsonError) << text;
}

TEST(Json, TellsTheLineOfEachValueThatPeopleWrite) {
    std::vector<int> lines;
    const Json json = ParseWrittenJson("// why\n{\"a\": 1,\n/* \n */ \"b\": [2,\n\"c\"]} // end", lines);
    EXPECT_EQ(json.dump(), R"({"a":1,"b":[2,"c"]})");
    // One entry for each value in the order of the text, a container before its contents: the
    // object, 1, the list, 2 and "c". Keys get no entry of their own.
    EXPECT_EQ(lines, (std::vector{2, 2, 4, 4, 5}));
}

}  // namespace engine
