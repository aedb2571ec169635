/*
 * Checks how JSON templates become trees of scene objects, how such a tree is copied, what a
 * faulty template reports, and how one scene replaces another. Each test writes its files into a
 * temporary content folder and then makes objects through Templates or engine.scenes. The small
 * components described and registered here serve as the content. Lamp and LampShade append to the
 * shared list "created" from OnCreated, and the fixture empties it before each test, so a test can
 * read what was created and in which order.
 */
#include "engine/content/Templates.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"

namespace engine {

namespace {
std::vector<std::string> created;

struct Lamp : Component {
    float light = 1;
    Ref<Lamp> next;
    std::vector<Ref<SceneObject>> shines;
    std::vector<Call> click;
    // It is named in the description below like a field, which lets a template write
    // "Bulb:SwitchOff" in "click".
    void SwitchOff() { light = 0; }
    void OnCreated() override { created.push_back(Object().name); }

    // Described in the last list, that of private members, though C++ sees it as public. The tests
    // rely on this: a template that sets it is refused, and a copy starts with 7 again.
    int timesSeen = 7;
    BOOST_DESCRIBE_CLASS(Lamp, (), (light, next, shines, click, SwitchOff), (), (timesSeen))
};
struct LampShade : Component {
    // When a template leaves it out, a Lamp on an object named "Bulb" below is taken; two such
    // objects are an error.
    Ref<Lamp> bulb;
    void OnCreated() override { created.push_back(Object().name + " shade"); }
    BOOST_DESCRIBE_CLASS(LampShade, (), (bulb), (), ())
};
// Derives from Lamp, so a template that already has a Lamp can be given this kind in its place.
struct Lantern : Lamp {
    std::string color;
    BOOST_DESCRIBE_CLASS(Lantern, (Lamp), (color), (), ())
};
struct Chandelier : Component {
    // A template must set the fields listed here, and Parts demands a LampShade on the same object
    // or below it.
    static constexpr auto needs = {"chain"};
    using Parts = ComponentList<LampShade>;
    Ref<SceneObject> chain;
    BOOST_DESCRIBE_CLASS(Chandelier, (), (chain), (), ())
};
REGISTER_COMPONENT(Chandelier)
REGISTER_COMPONENT(Lamp)
REGISTER_COMPONENT(LampShade)
REGISTER_COMPONENT(Lantern)
}  // namespace

class TemplatesTest : public testing::Test {
protected:
    // The content folder is global, so the old one is kept for the destructor to restore. The
    // process id in the name keeps test processes that run side by side out of each other's files.
    TemplatesTest() {
        created.clear();
        before = Templates::ContentFolder();
        folder = std::filesystem::temp_directory_path() / ("templates-" + std::to_string(getpid()));
        std::filesystem::create_directories(folder / "scenes");
        Templates::SetContentFolder(folder);
    }
    ~TemplatesTest() override {
        Templates::SetContentFolder(before);
        std::filesystem::remove_all(folder);
    }
    // The stream is a temporary and closes at the end of the statement, so the file is complete
    // before anything reads it.
    void Write(const std::string& path, const std::string& text) { std::ofstream(folder / (path + ".json")) << text; }
    // Makes a template of the text and returns the error from its line number on: "…/Bad1.json:1:
    // there is…" becomes "1: there is…", as ".json:" has six characters. The static counter gives
    // each text a name of its own, so no call meets the file of an earlier one.
    std::string ErrorOf(const std::string& text) {
        static int number = 0;
        std::string path = "Bad" + std::to_string(++number);
        Write(path, text);
        try {
            Templates::Make(path);
        } catch (const ContentError& error) {
            std::string message = error.what();
            return message.substr(message.find(".json:") + 6);
        }
        return "no error";
    }

    std::string before;
    std::filesystem::path folder;
    Engine engine;
};

TEST_F(TemplatesTest, MakesATreeWithFieldsReferencesAndOverrides) {
    Write("Lamp", R"({ "position": [1, 2, 3], "Lamp": { "light": 2 }, "children": { "Bulb": { "Lamp": {} } } })");
    Write("Room", R"({
        // Comments are welcome.
        "children": {
            "Desk": { "use": "Lamp", "Lamp": { "next": "Shelf/Bulb", "shines": [".", "Shelf"],
                                               "click": ["Bulb:SwitchOff"] } },
            "Shelf": { "use": "Lamp", "LampShade": {},
                       "children": { "Bulb": { "active": false, "Lamp": { "light": 5 } } } }
        }
    })");
    SceneObject& room = Templates::Make("Room");
    Lamp& desk = *room.Find("Desk")->Get<Lamp>();
    // Desk adds "next", "shines" and "click" to the Lamp it takes from the template, and "light",
    // which it doesn't mention, keeps its 2.
    EXPECT_EQ(desk.light, 2);
    EXPECT_EQ(desk.Object().LocalPosition(), Vector3(1, 2, 3));
    // "Shelf/Bulb" is written at Desk but lies below its sibling, so a path can lead out of the
    // object that names it. The target is also switched off, which doesn't hinder the reference.
    ASSERT_TRUE(desk.next);
    EXPECT_EQ(desk.next->light, 5);
    EXPECT_EQ(desk.shines[0].Get(), &desk.Object());
    EXPECT_EQ(room.Find("Shelf")->Get<LampShade>()->bulb.Get(), desk.next.Get())
        << "a reference left out is found by its name";
    EXPECT_EQ(created, (std::vector<std::string>{"Desk", "Bulb", "Shelf", "Shelf shade"}))
        << "what is off is not created";
    // Both Desk and Shelf have a "Bulb"; the call written at Desk reaches the one below Desk.
    desk.click[0]();
    EXPECT_EQ(room.Find("Desk/Bulb")->Get<Lamp>()->light, 0);
}

TEST_F(TemplatesTest, ASpecialKindTakesThePlaceOfWhatTheTemplateHas) {
    Write("Post", R"({ "Lamp": { "light": 2 }, "LampShade": {} })");
    Write("Street",
          R"({ "children": { "Post": { "use": "Post", "Lantern": { "color": "red" }, "Lamp": { "next": "." } } } })");
    const SceneObject& post = *Templates::Make("Street").Find("Post");
    // Lantern takes over the Lamp's slot instead of joining as a third component, and keeps the
    // light of 2 set there.
    ASSERT_EQ(post.Components().size(), 2u);
    const auto* lantern = dynamic_cast<const Lantern*>(post.Components()[0].get());
    ASSERT_TRUE(lantern);
    EXPECT_EQ(lantern->light, 2);
    EXPECT_EQ(lantern->color, "red");
    // The "Lamp" entry beside "Lantern" finds no separate Lamp any more, so its fields go to the
    // Lantern.
    EXPECT_EQ(lantern->next.Get(), lantern);
}

TEST_F(TemplatesTest, ACopyRefersToItsOwnParts) {
    Write("Chain", R"({ "children": {
        "A": { "Lamp": { "next": "B", "click": ["B:SwitchOff"] } },
        "B": { "Lamp": {} } } })");
    SceneObject& original = Templates::Make("Chain");
    // One described public field and one private one are changed, to tell apart what a copy takes
    // along.
    original.Find("A")->Get<Lamp>()->light = 9;
    original.Find("A")->Get<Lamp>()->timesSeen = 100;
    SceneObject& copy = Templates::Copy(original);
    Lamp& a = *copy.Find("A")->Get<Lamp>();
    Lamp& b = *copy.Find("B")->Get<Lamp>();
    EXPECT_EQ(a.light, 9) << "what code has set is copied, too";
    EXPECT_EQ(a.timesSeen, 7) << "state is not";
    // References within the copied tree lead to the copy's own parts. The call below proves the
    // same for "click": the copy's B goes dark while the original's keeps its light of 1.
    EXPECT_EQ(a.next.Get(), &b);
    a.click[0]();
    EXPECT_EQ(b.light, 0);
    EXPECT_EQ(original.Find("B")->Get<Lamp>()->light, 1);
}

TEST_F(TemplatesTest, ErrorsLeadToTheFault) {
    EXPECT_EQ(ErrorOf(R"({ "Lump": {} })"), "1: there is no component \"Lump\"");
    EXPECT_EQ(ErrorOf("{ \"Lamp\": {\n \"light\": \"big\" } }"), "2: Lamp.light: expected a number, found \"big\"");
    EXPECT_EQ(ErrorOf(R"({ "Lamp": { "timesSeen": 3 } })"), "1: Lamp.timesSeen: there is no such field");
    EXPECT_EQ(ErrorOf(R"({ "children": { "A": { "Lamp": { "next": "Nobody" } } } })"),
              "1: A.Lamp.next: there is no object \"Nobody\"");
    // Only the place is compared, which is the 14 characters of "1: Lamp.next: ". The object A
    // exists here but has no Lamp to refer to.
    EXPECT_EQ(ErrorOf(R"({ "Lamp": { "next": "A" }, "children": { "A": {} } })").substr(0, 14), "1: Lamp.next: ");
    EXPECT_EQ(ErrorOf(R"({ "Lamp": { "click": ["Explode"] } })"),
              "1: Lamp.click[0]: no component here has a method \"Explode\"");
    EXPECT_EQ(ErrorOf(R"({ "use": "Missing" })"), "1: there is no template \"Missing\"");

    Write("Mirror", R"({ "children": { "Within": { "use": "Mirror" } } })");
    EXPECT_EQ(ErrorOf(R"({ "use": "Mirror" })"), "1: Within: \"Mirror\" would hold itself, without end");
    // Both A/Bulb and Bulb would fit the "bulb" that is left out, and neither is preferred.
    EXPECT_THAT(ErrorOf(R"({ "LampShade": {}, "children": { "A": { "children": { "Bulb": { "Lamp": {} } } },
                                                           "Bulb": { "Lamp": {} } } })"),
                testing::StartsWith("1: LampShade: \"bulb\" may be "));
    // The child brings the LampShade that Parts asks for, so the missing "chain" is the only fault
    // left. The next case turns this round.
    EXPECT_EQ(ErrorOf("{\n \"Chandelier\": {}, \"children\": { \"Shade\": { \"LampShade\": {} } } }"),
              "2: Chandelier: \"chain\" is missing");
    EXPECT_EQ(ErrorOf(R"({ "Chandelier": { "chain": "." } })"), "1: Chandelier: there is no LampShade here or below");
}

TEST_F(TemplatesTest, ASceneChangeRemovesTheOldBeforeTheNewIsCreated) {
    Write("scenes/First", R"({ "children": { "Old": { "Lamp": {} }, "Kept": { "Lamp": {} } } })");
    Write("scenes/Second", R"({ "children": { "New": { "use": "Part" } } })");
    Write("Part", R"({ "Lamp": {} })");
    std::vector<std::string> seen;
    engine.scenes.onLoaded.Add([&](const std::string& scene) { seen.push_back(scene); });
    // Scenes are named without their folder: "First" is read from scenes/First.json.
    engine.scenes.Load("First");
    EXPECT_TRUE(created.empty()) << "not before the frame's end";
    engine.Frame(0.1);
    engine.world.Find("Kept")->KeepAcrossScenes();
    // A Ref reads as none once its object is gone, so it can be asked after the change, when a
    // plain pointer would dangle.
    Ref<SceneObject> old = engine.world.Find("Old");
    ASSERT_TRUE(old);

    std::shared_ptr<SceneLoad> load = engine.scenes.LoadInBackground("Second");
    // Without mayEnter the load stops at 0.9, however many frames pass.
    for (int i = 0; i < 5; ++i) engine.Frame(0.1);
    EXPECT_FLOAT_EQ(load->Progress(), 0.9f);
    EXPECT_TRUE(old) << "the old scene lives until the new one may be entered";
    load->mayEnter = true;
    engine.Frame(0.1);
    EXPECT_FALSE(old);
    EXPECT_TRUE(engine.world.Find("New") && engine.world.Find("Kept"));
    EXPECT_TRUE(load->Done());
    EXPECT_EQ(seen, (std::vector<std::string>{"First", "Second"}));

    // Another device's values came while the player was on the way elsewhere.
    load = engine.scenes.LoadInBackground("Second");
    load->mayEnter = true;
    // The background load may already enter, but the scene asked for last wins.
    engine.scenes.Load("First");
    for (int i = 0; i < 5; ++i) engine.Frame(0.1);
    EXPECT_EQ(engine.scenes.Current(), "First");
}

}  // namespace engine
