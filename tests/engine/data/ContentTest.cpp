/*
 * Checks that content files fill described C++ objects and can be written back, and that a fault
 * is told with its file, line and path. Read parses a text under an invented file name and fills a
 * Tag, passing a Place made from the parsed file along so that errors can point into it. The tests
 * then compare the fields, the text written back, or the exact message of a ContentError. The last
 * test goes through the table of fields instead.
 */
#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

#include <gtest/gtest.h>

namespace engine {

namespace {

enum class Side { Left, Right };
BOOST_DESCRIBE_ENUM(Side, Left, Right)

struct Widget {
    std::string name;
    Vector2 position{0, 0};
    // Fields that a text must give; leaving out "position" is no error. Tag inherits the list,
    // which is why an empty "shadow" is refused for its missing "name".
    static constexpr auto required = {"name"};
};
BOOST_DESCRIBE_STRUCT(Widget, (), (name, position))

class Tag : public Widget {
public:
    float Size() const { return size; }
    Side side = Side::Left;
    std::optional<Color> color;
    std::vector<std::string> lines;
    std::map<std::string, std::array<int8_t, 2>> marks;
    std::map<int, std::string> pages;
    std::unique_ptr<Tag> shadow;

private:
    float size = 12;
    uint64_t seed = 0;
    // The private fields are described too, so reading and writing reach them. They are written
    // last, hence "size" and "seed" follow "shadow" in the expected text.
    BOOST_DESCRIBE_CLASS(Tag, (Widget), (side, color, lines, marks, pages, shadow), (), (size, seed))
};

Tag Read(std::string_view text) {
    ContentFile file = ParseContent("Home.json", text);
    Tag tag;
    ReadValue(file.json, tag, Place(file));
    return tag;
}

// Values sit at the edges of their types: -128 and 127 for int8_t, and the largest uint64_t, which
// would lose digits if it passed through a double.
constexpr const char* full = R"({
    "name": "Title", // comments are welcome
    "position": [1, 2.5],
    "side": "Right", "color": "#FF000080",
    "lines": ["a", "b"],
    "marks": {"x": [-128, 127]}, "pages": {"-1": "a"},
    "shadow": {"name": "Shadow"},
    "size": 0.1, "seed": 18446744073709551615
})";

}  // namespace

TEST(Content, FillsDescribedTypesAndKeepsWhatIsNotNamed) {
    Tag tag = Read(full);
    EXPECT_EQ(tag.name, "Title");
    EXPECT_EQ(tag.position, Vector2(1, 2.5));
    EXPECT_EQ(tag.side, Side::Right);
    EXPECT_EQ(tag.color->ToHex(), "#FF000080");
    EXPECT_EQ(tag.marks["x"][0], -128);
    EXPECT_EQ(tag.pages[-1], "a");
    EXPECT_EQ(tag.Size(), 0.1f);
    // The nested text gives only a name, so the size keeps the default from the class.
    EXPECT_EQ(tag.shadow->Size(), 12);

    // And back, base classes first.
    EXPECT_EQ(
        WriteValue(tag, JsonForm::Content).dump(),
        R"({"name":"Title","position":[1.0,2.5],"side":"Right","color":"#FF000080","lines":["a","b"],)"
        R"("marks":{"x":[-128,127]},"pages":{"-1":"a"},"shadow":{"name":"Shadow","position":[0.0,0.0],"side":"Left",)"
        R"("color":null,"lines":[],"marks":{},"pages":{},"shadow":null,"size":12.0,"seed":0},"size":0.1,"seed":18446744073709551615})");
}

TEST(Content, TellsWhereAFaultIsInOnePlainSentence) {
    const std::pair<const char*, const char*> cases[] = {
        {"{\n\"name\": \"a\",\n\"size\": \"big\"}", "Home.json:3: size: expected a number, found \"big\""},
        {"{\"name\": \"a\", \"position\":\n[1,\n2,\n3\n]}", "Home.json:2: position: expected 2 entries, found 3"},
        {"{\"name\": \"a\", \"lines\":\n[\"1\",\n2\n]}", "Home.json:3: lines[1]: expected a text, found 2"},
        {"{\"name\": \"a\", // why\n /* \n */ \"siez\": 3}", "Home.json:3: siez: there is no such field"},
        {"{\"name\": \"a\", \"shadow\":\n{}}", "Home.json:2: shadow: \"name\" is missing"},
        {"{\"name\": \"a\", \"side\": \"Up\"}", "Home.json:1: side: expected one of Left, Right, found \"Up\""},
        {"{\"name\": \"a\", \"marks\": {\"x\": [0, 128]}}",
         "Home.json:1: marks.x[1]: expected a number from -128 to 127, found 128"},
        {"{\"name\": \"a\", \"pages\": {\"1\": \"b\",\n\"two\": \"c\"}}",
         "Home.json:2: pages.two: expected a whole number as its name"},
        {"{\"name\": \"a\", \"seed\": -1}",
         "Home.json:1: seed: expected a number from 0 to 18446744073709551615, found -1"},
        {"{\"name\": \"a\", \"size\": 1e39}", "Home.json:1: size: expected a smaller number, found 1e+39"},
        {"{\"name\": \"a\", \"color\": \"red\"}",
         "Home.json:1: color: expected a colour such as \"#FFD9A0\", found \"red\""},
        {"[]", "Home.json:1: expected an object, found a list"},
        {"{\"name\": \"a\",\n\n\"name\": \"b\"}", "Home.json:3: \"name\" stands here a second time"},
        {"{\n\"name\": \"a\",\n}",
         "Home.json:3: this is not JSON: syntax error while parsing object key - unexpected '}'; "
         "expected string literal"},
    };
    for (const auto& [text, message] : cases) {
        try {
            Read(text);
            // Records the failure without leaving the loop, so the remaining cases still run.
            ADD_FAILURE() << "accepted: " << text;
        } catch (const ContentError& error) {
            EXPECT_STREQ(error.what(), message);
        }
    }
    EXPECT_THROW(ReadContentFile("/nowhere.json"), ContentError);
}

TEST(Content, ReachesFieldsByNameWithoutKnowingTheType) {
    Tag tag;
    const TypeFields& fields = FieldsOf<Tag>();
    // The object goes in as a bare pointer, so it must be of the type whose fields were asked for.
    fields.Find("size")->Read(Json(7), &tag, Place("Tag.size"));
    EXPECT_EQ(tag.Size(), 7);
    EXPECT_EQ(fields.Find("side")->Write(&tag, JsonForm::Content), "Left");
    EXPECT_EQ(fields.Find("nothing"), nullptr);
}

}  // namespace engine
