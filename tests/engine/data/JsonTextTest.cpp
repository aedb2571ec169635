/*
 * Checks how described objects are written as JSON in three forms and read back. Wire names the
 * type of each object and collection, Plain names none, and Polymorphic names only a class that
 * its place does not tell. Messages with a body of a derived class exercise the type names, and
 * Cat stands for saved data. Reading is lenient about unknown or missing members, but a value that
 * cannot fit ends in a DataError. The fixture registers the body classes, which reading needs to
 * find a class by its name.
 */
#include "engine/data/JsonText.h"

#include <gtest/gtest.h>

namespace engine {

namespace {

// The numbers do not start at 0, so a value written by its position instead of its number would
// show.
enum class Deed { Find = 5, Create = 7 };
BOOST_DESCRIBE_ENUM(Deed, Find, Create)

// A message as the back end knows them: an envelope, a body of any class, records inside.
struct Identifier {
    int type = 0;
    std::string id;
    std::optional<std::string> userId;
    static constexpr auto typeName = "Cats.Identifier, Shared";
};
BOOST_DESCRIBE_STRUCT(Identifier, (), (type, id, userId))

struct Body {
    // Lets a UserRequest be destroyed through a pointer to Body, and makes the dynamic_cast below
    // possible.
    virtual ~Body() = default;
    static constexpr auto typeName = "Cats.Body, Shared";
};
BOOST_DESCRIBE_STRUCT(Body, (), ())

struct UserRequest : Body {
    Deed action = Deed::Find;
    Identifier identifier;
    std::unique_ptr<Identifier> user;
    std::vector<std::string> names;
    // Written like a vector, but under the type name of an array, System.Int32[], instead of that
    // of a list.
    WireArray<int> ids;
    std::map<std::string, int> integers;
    std::map<std::string, float> floats;
    int64_t score = 0;
    static constexpr auto typeName = "Cats.UserRequest, Shared";
};
BOOST_DESCRIBE_STRUCT(UserRequest, (Body), (action, identifier, user, names, ids, integers, floats, score))

struct Message {
    std::unique_ptr<Body> body;
    static constexpr auto typeName = "Cats.Message, Shared";
};
BOOST_DESCRIBE_STRUCT(Message, (), (body))

// A saved record.
struct Cat {
    std::string name = "Cat";
    Deed action = Deed::Find;
    Color color{1, 0.5f, 0, 1};
    Vector2 place{1, 2};
    float luck = 0.1f;
    std::map<int64_t, std::shared_ptr<Body>> bodies;
    // A method described like a field: it is written with its result, and a value for it in the
    // text is passed over when reading.
    bool HasName() const { return !name.empty(); }
};
BOOST_DESCRIBE_STRUCT(Cat, (), (name, action, color, place, luck, bodies, HasName))

Message Sample() {
    auto request = std::make_unique<UserRequest>();
    request->identifier = {4, "me", {}};
    request->names = {"a"};
    request->ids = {1, 2};
    request->integers = {{"coins", -3}};
    request->floats = {{"half", 0.1f}, {"one", 1}};
    request->score = 9007199254740993;  // the first whole number that a double cannot hold
    Message message;
    message.body = std::move(request);
    return message;
}

class JsonTextTest : public testing::Test {
protected:
    // Runs before each test of the fixture, so registering the same classes again must do no harm.
    JsonTextTest() { Subclasses<Body>::Add<Body, UserRequest>(); }
};

}  // namespace

TEST_F(JsonTextTest, WritesMessagesWithTheNamesOfAllTypes) {
    // $type comes first in each object. Lists need a wrapper with $values to carry it, while
    // dictionaries hold it next to their entries. The body is named by its real class, not by the
    // Body of its field.
    EXPECT_EQ(WriteJson(Sample(), JsonForm::Wire),
              R"({"$type":"Cats.Message, Shared","body":{"$type":"Cats.UserRequest, Shared","action":5,)"
              R"("identifier":{"$type":"Cats.Identifier, Shared","type":4,"id":"me","userId":null},"user":null,)"
              R"("names":{"$type":"System.Collections.Generic.List`1[[System.String, mscorlib]], mscorlib",)"
              R"("$values":["a"]},"ids":{"$type":"System.Int32[], mscorlib","$values":[1,2]},)"
              R"("integers":{"$type":"System.Collections.Generic.Dictionary`2[[System.String, mscorlib],)"
              R"([System.Int32, mscorlib]], mscorlib","coins":-3},)"
              R"("floats":{"$type":"System.Collections.Generic.Dictionary`2[[System.String, mscorlib],)"
              R"([System.Single, mscorlib]], mscorlib","half":0.1,"one":1.0},"score":9007199254740993}})");

    Message empty;
    empty.body = std::make_unique<Body>();
    EXPECT_EQ(WriteJson(empty, JsonForm::Wire),
              R"({"$type":"Cats.Message, Shared","body":{"$type":"Cats.Body, Shared"}})");
}

TEST_F(JsonTextTest, WritesSavedRecordsPlainly) {
    Cat cat;
    cat.bodies[12] = std::make_shared<Body>();
    // Enums become their numbers, the colour an object of four parts, and the whole-number key 12
    // a text, as JSON keys must be.
    EXPECT_EQ(WriteJson(cat, JsonForm::Plain),
              R"({"name":"Cat","action":5,"color":{"r":1.0,"g":0.5,"b":0.0,"a":1.0},"place":{"x":1.0,"y":2.0},)"
              R"("luck":0.1,"bodies":{"12":{}},"HasName":true})");

    // Only the class that its place does not tell is named.
    cat.bodies[12] = std::make_shared<UserRequest>();
    std::string text = WriteJson(cat, JsonForm::Polymorphic);
    EXPECT_NE(text.find(R"("bodies":{"12":{"$type":"Cats.UserRequest, Shared","action":5,"identifier":{"type":0,)"),
              std::string::npos)
        << text;
    // The object read lives until the end of this statement, so the pointer may be compared here
    // but not kept.
    EXPECT_NE(dynamic_cast<UserRequest*>(ReadJson<Cat>(text).bodies.at(12).get()), nullptr);
}

TEST_F(JsonTextTest, EveryFormReadsBackToTheSameObject) {
    const Message sample = Sample();
    for (JsonForm form : {JsonForm::Wire, JsonForm::Polymorphic}) {
        Message back = ReadJson<Message>(WriteJson(sample, form));
        // The structs have no comparison of their own, so both are written in the fullest form and
        // the texts are compared.
        EXPECT_EQ(WriteJson(back, JsonForm::Wire), WriteJson(sample, JsonForm::Wire));
    }
}

TEST_F(JsonTextTest, ReadsWhatOtherVersionsWrote) {
    // Null empties the name but leaves the place at its default. The colour gives only "g", so the
    // other parts keep the defaults of Cat: 1, 0.5, 0, 1 becomes 1, 1, 0, 1. Its unknown type name
    // does not matter, since the field already fixes the type.
    Cat cat = ReadJson<Cat>(R"({"HasName":false,"future":[{}],"action":99,"luck":"2.5","name":null,"place":null,
        "color":{"$type":"Any, Thing","g":1}})");
    EXPECT_EQ(cat.action, Deed::Find);  // 99 has no name here
    EXPECT_EQ(cat.luck, 2.5f);
    EXPECT_EQ(cat.name, "");
    EXPECT_EQ(cat.place, Vector2(1, 2));
    EXPECT_EQ(cat.color, (Color{1, 1, 0, 1}));

    // Numbers may come in quotes, and must keep all their digits at the ends of the range.
    EXPECT_EQ(ReadJson<int64_t>("\"-9223372036854775808\""), std::numeric_limits<int64_t>::min());
    EXPECT_EQ(ReadJson<uint64_t>("18446744073709551615"), std::numeric_limits<uint64_t>::max());
    EXPECT_EQ(ReadJson<int>("3.0"), 3);
    EXPECT_EQ(ReadJson<std::string>("12"), "12");
    EXPECT_EQ(ReadJson<bool>("\"True\""), true);
    EXPECT_TRUE(std::isnan(ReadJson<float>(WriteJson(std::nanf(""), JsonForm::Plain))));
}

TEST_F(JsonTextTest, HostileDataIsAnErrorAndNothingWorse) {
    // A hundred thousand opened lists would exhaust the stack of a parser that goes one call
    // deeper for each without a bound.
    const std::string deep(100'000, '['), tooFar = "{\"score\":1e999}";
    // Besides broken syntax: a type name that was not registered, ten times 2^63 for an int64_t, a
    // fraction for a whole number, 2147483648 for an int, 1e39 for a float, and an object where a
    // list is wanted.
    for (const std::string& text :
         std::vector<std::string>{"", "nul", "{", "{\"name\"", "[1,]", "\"\xff\"", "\"\\ud800\"", deep, tooFar,
                                  R"({"$type":"System.Diagnostics.Process, System"})", R"({"$type":7})", "[]", "7",
                                  R"({"$type":"Cats.UserRequest, Shared","score":92233720368547758080})",
                                  R"({"$type":"Cats.UserRequest, Shared","score":0.5})",
                                  R"({"$type":"Cats.UserRequest, Shared","ids":[2147483648]})",
                                  R"({"$type":"Cats.UserRequest, Shared","floats":{"a":1e39}})",
                                  R"({"$type":"Cats.UserRequest, Shared","names":{"a":1}})",
                                  R"({"$type":"Cats.UserRequest, Shared","identifier":"me"})"}) {
        EXPECT_THROW(ReadJson<std::unique_ptr<Body>>(text), DataError) << text.substr(0, 100);
    }

    // A million members, quickly.
    std::string wide = "{";
    for (int i = 0; i < 100'000; i++) wide += "\"" + std::to_string(i) + "\":1,";
    // Turns the last comma into the closing brace.
    wide.back() = '}';
    EXPECT_EQ((ReadJson<std::map<std::string, int>>(wide).size()), 100'000u);

    // Writing replaces a byte that is not UTF-8 with the replacement character, where reading
    // refuses it.
    EXPECT_EQ(WriteJson(std::string("a\xff"), JsonForm::Wire), "\"a\xEF\xBF\xBD\"");
}

}  // namespace engine
