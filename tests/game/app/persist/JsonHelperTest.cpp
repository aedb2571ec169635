/*
 * Pins how lists, moments and inventories look as JSON text in the player's preferences, and what
 * becomes of text that can't be read. The tests store text through JsonHelper or Inventory, look
 * at the raw value through CVPlayerPrefs, and read it back through the same helper. A text that
 * doesn't read as a whole list ends up under its key with "_Unreadable" appended, so that a later
 * save doesn't destroy it. The tests that touch stored values create an Engine first.
 */
#include "game/app/persist/Inventory.h"
#include "game/app/persist/JsonDateTime.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/data/TimeZone.h"

namespace game {

using engine::DateTime;

namespace {
struct Treat {
    std::string name;
    int amount = 0;
    JsonDateTime date;
};
BOOST_DESCRIBE_STRUCT(Treat, (), (name, amount, date))
}  // namespace

TEST(JsonHelperTest, WrapsLists) {
    EXPECT_EQ(JsonHelper::ToJson(std::vector<std::string>()), R"({"Items":[]})");
    EXPECT_EQ(JsonHelper::FromJson<std::string>(R"({"Items":["a","b"]})"), (std::vector<std::string>{"a", "b"}));
    EXPECT_EQ(JsonHelper::ToJson(std::vector<Treat>{{"Milk", 2, {}}}),
              R"({"Items":[{"name":"Milk","amount":2,"date":{"value":0}}]})");
    EXPECT_EQ(JsonHelper::DecompressIfPossible("no Base64"), "no Base64");
    EXPECT_EQ(JsonHelper::DecompressIfPossible(JsonHelper::CompressString("text")), "text");
}

TEST(JsonHelperTest, KeepsListsPacked) {
    engine::Engine engine;
    JsonHelper::SaveCVNetJson("Treats", std::vector<Treat>{{"Milk", 2, DateTime(2024, 1, 1)}});
    const std::vector<Treat> treats = JsonHelper::FromCVNetJson<Treat>("Treats");
    ASSERT_EQ(treats.size(), 1u);
    EXPECT_EQ(treats[0].name, "Milk");
    EXPECT_EQ(DateTime(treats[0].date), DateTime(2024, 1, 1));
    EXPECT_TRUE(JsonHelper::FromCVNetJson<Treat>("None").empty());
    EXPECT_FALSE(CVPlayerPrefs::HasKey("None_Unreadable"));
}

TEST(JsonHelperTest, KeepsAsideWhatIsNoList) {
    engine::Engine engine;
    // In turn: a text cut off in the middle, an object without "Items", null, a bare array, and no
    // JSON at all. The key is reused, so each round must also replace the text that the round
    // before had set aside.
    for (const char* text : {"{\"Items\":[{\"na", "{\"Things\":[]}", "null", "[]", "nothing of the kind"}) {
        CVPlayerPrefs::SetString("Treats", text);
        EXPECT_FALSE(JsonHelper::TryFromCVNetJson<Treat>("Treats")) << text;
        // Even an empty list may not simply overwrite the old text. After this save the key holds
        // a proper list again, which is why the second read succeeds.
        JsonHelper::SaveCVNetJson<Treat>("Treats", {});
        EXPECT_EQ(CVPlayerPrefs::GetString("Treats_Unreadable"), text);
        EXPECT_TRUE(JsonHelper::TryFromCVNetJson<Treat>("Treats"));
    }
}

// One bad entry costs only itself.
TEST(JsonHelperTest, LeavesOutEntriesThatCantBeRead) {
    engine::Engine engine;
    const std::string milk = R"({"name":"Milk","amount":2})", fish = R"({"name":"Fish","amount":3})";
    // A word where an int belongs, a number beyond the range of int (99999999999 against
    // 2147483647), and a number and an array in place of an object.
    for (const char* bad : {R"({"name":"Egg","amount":"many"})", R"({"name":"Egg","amount":99999999999})", "7", "[]"}) {
        const std::string text = "{\"Items\":[" + milk + "," + bad + "," + fish + "]}";
        CVPlayerPrefs::SetString("Treats", JsonHelper::CompressString(text));
        const auto list = JsonHelper::TryFromCVNetJson<Treat>("Treats");
        ASSERT_TRUE(list) << bad;
        EXPECT_FALSE(list->IsWhole()) << bad;
        // The list keeps the places of the text: Milk is 0, the bad entry 1, Fish 2. The plain
        // vector further down closes the gap, so Fish is treats[1] there.
        EXPECT_FALSE(list->At(1)) << bad;
        const std::vector<Treat> treats = JsonHelper::FromCVNetJson<Treat>("Treats");
        ASSERT_EQ(treats.size(), 2u) << bad;
        EXPECT_EQ(treats[1].amount, 3);
        EXPECT_EQ(JsonHelper::DecompressIfPossible(CVPlayerPrefs::GetString("Treats_Unreadable")), text);
    }
}

TEST(JsonDateTimeTest, KeepsTheMomentInUtc) {
    // Noon local time in a zone two hours ahead is 10:00 UTC. The zone is taken away again before
    // the check, so the moment must have become UTC during the conversion and can't depend on the
    // zone of whoever reads it later.
    engine::TimeZone::Set([](const DateTime&) { return engine::TimeSpan::FromHours(2); });
    const DateTime moment = JsonDateTime(DateTime(2024, 1, 1, 12, 0, 0, DateTime::Kind::Local));
    engine::TimeZone::Set({});
    EXPECT_EQ(moment.IsoText(), "2024-01-01T10:00:00Z");
    // A default JsonDateTime, written as value 0 in the list test, stands for the start of the
    // year 1601 and not for the year 1.
    EXPECT_EQ(DateTime(JsonDateTime()).IsoText(), "1601-01-01T00:00:00Z");
}

TEST(InventoryTest, HoldsEachThingOnceAndSavesWhatIsNew) {
    engine::Engine engine;
    Inventory<std::string> toys;
    // Loading a key that doesn't exist gives an empty inventory and must not create the key.
    EXPECT_TRUE(toys.LoadItems("Toys").empty());
    EXPECT_FALSE(CVPlayerPrefs::HasKey("Toys"));
    toys.AddItem("Ball");
    // The second Ball adds nothing, so the stored text has it once. Adding saves at once; no
    // separate save call is needed.
    toys.AddItem("Ball");
    toys.AddItem("Mouse");
    EXPECT_EQ(CVPlayerPrefs::GetString("Toys"), R"({"Items":["Ball","Mouse"]})");

    Inventory<std::string> again;
    EXPECT_EQ(again.LoadItems("Toys"), toys.GetItems());
    EXPECT_TRUE(again.ContainsItem("Mouse"));
    CVPlayerPrefs::SetString("Toys", "{\"Items");
    EXPECT_TRUE(again.LoadItems("Toys").empty());
    EXPECT_EQ(CVPlayerPrefs::GetString("Toys"), "{\"Items") << "left alone until something new comes";
    again.AddItem("Feather");
    EXPECT_EQ(CVPlayerPrefs::GetString("Toys_Unreadable"), "{\"Items");
}

}  // namespace game
