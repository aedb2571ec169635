// Mistakes in content stop the start. They say where they are, and leave the player's save as it was.

#include <gmock/gmock.h>

#include <fstream>

#include "backend/ServerContent.h"
#include "engine/content/ComponentTypes.h"
#include "engine/content/ContentCheck.h"
#include "engine/core/Log.h"
#include "game/Game.h"
#include "tests/TemporaryFolder.h"

namespace game {

using namespace engine;

namespace {

const std::string furnitureKey = "ItemManager_FurnitureItems";

// A manager that loses the player's furniture, and then fails.
struct CrackedManager : Component {
    // The loss comes before the failure, so the save stays whole only if a start that fails writes
    // none of its changes.
    void OnCreated() override {
        Engine::Preferences().DeleteKey(furnitureKey);
        throw std::runtime_error("crack");
    }
    BOOST_DESCRIBE_CLASS(CrackedManager, (), (), (), ())
};
// Registered by name, so that a scene written by a test can ask for it.
REGISTER_COMPONENT(CrackedManager)

// Where the innermost last value stands, and its name; none within a list.
std::pair<Json*, std::string> LastValue(Json& json) {
    // The container is returned and not the value, so that callers can rename or replace the
    // entry. {"a": 1, "b": {"c": 5}} gives the inner object and "c"; {"b": [2, 3]} gives the list
    // and no name. An empty list or object counts as a value: {"a": {}} gives the outer object and
    // "a".
    if (!json.is_structured() || json.empty()) return {&json, ""};
    Json& last = json.is_array() ? json.back() : *std::prev(json.end());
    if (last.is_structured() && !last.empty()) return LastValue(last);
    return {&json, json.is_array() ? "" : std::prev(json.end()).key()};
}

// Adds an "s" to the name of the last value: {"pose": "sit"} becomes {"poses": "sit"}. When the
// last value stands in a list there is no name, and the content stays as it is.
void Misspell(Json& json) {
    const auto [around, name] = LastValue(json);
    if (name.empty()) return;
    // Copied first, since erasing the entry destroys the value.
    const Json value = (*around)[name];
    around->erase(name);
    (*around)[name + "s"] = value;
}

// A value of another kind than all others.
void Mistake(Json& json) {
    // The last value becomes [[null]]. Without a name the whole list around it is replaced, so
    // this changes files that Misspell() leaves alone.
    const auto [around, name] = LastValue(json);
    const Json wrong = Json::array({Json::array({nullptr})});
    (name.empty() ? *around : (*around)[name]) = wrong;
}

// The back end is a program of its own, which reads these.
void ReadBackendContent() {
    // Reads the whole backend folder, whichever of the three names below is checked.
    backend::ServerContent::Read(Templates::ContentFolder() + "/backend");
}
// Filled in while the program loads, before any test runs, so that ContentCheck already knows a
// reader for these files. The chain goes on only while Add() returns true, and the test of all
// files asserts the result.
const bool backendFilesKnown = ContentCheck::Add("backend/config", ReadBackendContent) &&
                               ContentCheck::Add("backend/challenge", ReadBackendContent) &&
                               ContentCheck::Add("backend/codes", ReadBackendContent);

}  // namespace

// Each test works on its own copy of the content, so it can spoil files without touching the real
// ones. Change() spoils a file and ErrorIn() tells what the reader says about it. The content
// folder is shared by the whole program, so the destructor must set it back for other tests.
class SlipsTest : public testing::Test {
protected:
    SlipsTest() {
        std::filesystem::copy(contentBefore, content, std::filesystem::copy_options::recursive);
        Templates::SetContentFolder(content);
    }
    ~SlipsTest() override { Templates::SetContentFolder(contentBefore); }

    std::string FileOf(const std::string& path) const { return content / (path + ".json"); }
    void Change(const std::string& path, void (*change)(Json&)) {
        Json json = ReadContentFile(FileOf(path)).json;
        change(json);
        // An indent of 1 puts entries on lines of their own, so that the line in an error points
        // to a place. The stream is a temporary and is closed at the end of the statement, before
        // anyone reads the file.
        std::ofstream(FileOf(path)) << json.dump(1);
    }
    // What is wrong with a file on its own; empty when nothing is.
    static std::string ErrorIn(const std::string& path) {
        Engine engine;
        try {
            ContentCheck::Read(path);
        } catch (const ContentError& error) {
            return error.what();
        }
        return {};
    }

    // The same folder on each call, so that one engine finds what an earlier one has stored.
    Engine::Options Device() const { return {.dataFolder = folder.Path() / "device"}; }
    void SaveFurniture() {
        Engine engine(Device());
        // The commit makes sure that the sofa is stored before this engine ends.
        engine.preferences->SetString(furnitureKey, "a sofa");
        engine.preferences->Commit();
    }
    // Opens a new engine, so it sees what was stored and not what another engine has in memory.
    std::string SavedFurniture() { return Engine(Device()).preferences->GetString(furnitureKey); }

    TemporaryFolder folder;
    // Members are set before the body of the constructor runs, so this still holds the real folder
    // when the copy takes its place.
    const std::string contentBefore = Templates::ContentFolder();
    const std::filesystem::path content = folder.Path() / "content";
};

// All files take minutes, so several processors share them: each takes every eighth file.
constexpr int shares = 8;
class SlipsInFilesTest : public SlipsTest, public testing::WithParamInterface<int> {};
// The range leaves out its end: the shares are 0 to 7.
INSTANTIATE_TEST_SUITE_P(Share, SlipsInFilesTest, testing::Range(0, shares));

TEST_P(SlipsInFilesTest, EveryFileIsReadAndSaysWhereItIsWrong) {
    ASSERT_TRUE(backendFilesKnown);
    int number = 0;
    // The shares cover all files only if this list has the same order in each of them.
    for (const std::string& path : Templates::In("")) {
        // Share 3 takes the files numbered 3, 11, 19 and so on.
        if (number++ % shares != GetParam()) continue;
        const std::string file = FileOf(path), sound = file + ".sound";
        // The copy ends in ".json.sound", so it is no longer a JSON file by its extension and can
        // lie beside the spoilt one.
        std::filesystem::copy(file, sound);
        Json json = ReadContentFile(file).json;
        // Made from the sound file, as the name is gone once it is misspelt. If the last entry
        // names a picture, renaming it leaves others asking for the old name, and the error then
        // speaks of them and not of this file.
        const std::string missed = "there is no picture named \"" + LastValue(json).second + "\"";
        Change(path, Misspell);
        std::string error = ErrorIn(path);
        // The name was free, such as that of a model, or of a picture that another file misses now.
        if (error.empty() || error.ends_with(missed)) {
            // Works on the misspelt file and not on the sound one. A value of the wrong kind must
            // be noticed even where any name would do.
            Change(path, Mistake);
            error = ErrorIn(path);
        }
        // The whole message must match: this very file, a line number and some words.
        EXPECT_THAT(error, testing::MatchesRegex(file + ":[0-9]+: .+"));
        // Takes the place of the spoilt file, so that the next one is read among sound content.
        std::filesystem::rename(sound, file);
    }
}

TEST_F(SlipsTest, TheStartStopsBeforeAnythingIsSaved) {
    SaveFurniture();
    Change("catalogue/furniture", Misspell);
    // The error must come out of the constructor, before the game has run a single frame.
    EXPECT_THROW(Game game(Device()), ContentError);
    EXPECT_EQ(SavedFurniture(), "a sofa");
}

TEST_F(SlipsTest, TwoThingsOfTheCatalogueCannotHaveOneName) {
    // The first hat is added again at the end, so the list has two entries with one id.
    Change("catalogue/hats", [](Json& hats) { hats.push_back(hats[0]); });
    EXPECT_THAT(ErrorIn("catalogue/hats"), testing::HasSubstr(" has this id already"));
}

// What one file names stands in another: each slip is a small change of the game's content, and says so in a sentence.
TEST_F(SlipsTest, WhatContentNamesMustBeThere) {
    // `path` is the file without its extension, `text` is what is looked for in it, `slip` takes
    // its place, and `error` is how the message must end. An empty slip takes the text out.
    const struct {
        std::string path, text, slip, error;
    } slips[] = {
        {"tuning/balance", "\"Cookie\": [150, 675, 1800],", "", "has no price for each pack of \"Cookie\""},
        {"tuning/balance", "\"Cookie\": [150,", "\"Cookie\": [0,", "has no price for each pack of \"Cookie\""},
        {"catalogue/treat-objects", "\"key\": \"Catnip\"", "\"key\": \"Catnap\"", "has no food for \"Catnip\""},
        {"catalogue/treat-objects", "[\"Cupcake\"]", "[\"Cake\"]", "there is no content/treats/Cake.json"},
        {"quests/character", "\"00026a\"", "\"00026x\"", "there is no furniture \"00026x\""},
        {"quests/character", "\"value\": \"Planks\"", "\"value\": \"Plancks\"", "there is no material \"Plancks\""},
        {"quests/quick", "\"Seating\"", "\"Seats\"", "there is no kind of furniture \"Seats\""},
        {"quests/character", "\"value\": \"Downtown\"", "\"value\": \"Uptown\"", "there is no place \"Uptown\""},
        {"quests/quick", "\"value\": \"LastQuestCat\"", "\"value\": \"R0000\"", "there is no cat \"R0000\""},
        {"quests/stories", "\"FY04\"", "\"FY44\"", "there is no room \"FY44\""},
        // Whatever reads a file first doesn't hide what is wrong in it.
        {"house/Rooms", "\"roomNumber\"", "\"roomNumbr\"", "RoomManager.roomNumbr: there is no such field"},
        {"quests/character", "\"Helena Winthrop\"", "\"Helen Winthrop\"", "there is no person \"Helen Winthrop\""},
        {"texts/treats", "\"Description\"", "\"Descripton\"", "\"Treats/Cat/Cookie/Description\" has no text"},
        {"texts/furniture", "\"00001/Name\"", "\"10001/Name\"", "\"ShopItems/Furniture/00001/Name\" has no text"},
        {"looks/townsfolk", "\"EzraMarzipan held\"", "\"Ezra held\"",
         "content/looks has no model \"EzraMarzipan held\""},
        {"texts/toys", "\"de\": \"Spielmaus\"", "\"de\": \"\"", "this text is empty"},
        {"theme/pictures/icons", "photo icon map", "photo icon mapp", "content/looks has no model \"icon mapp\""},
        {"catalogue/season-pictures", "cat pumpkin", "cat pumkin", "content/looks has no model \"cat pumkin\""},
        {"catalogue/seasons", "Trigger\": \"Halloween\"", "Trigger\": \"Haloween\"",
         "no step of the story announces it at \"Haloween\""},
        {"story/LaterMoments", "Id\": \"IntroduceEaster\"", "Id\": \"Easter\"",
         "no step of the story announces it at \"IntroduceEaster\""},
        {"catalogue/season-themes", "Material\": \"easter\"", "Material\": \"ester\"", "there is no colour \"ester\""},
        {"catalogue/season-themes", "EasterLogo", "EsterLogo", "there is no template \"seasons/EsterLogo\""},
        {"catalogue/season-themes", "easter wall", "ester wall", "there is no model for walls \"ester wall\""},
        {"catalogue/season-pictures", "\"Easter\"", "\"Ester\"", "there is no picture of a season \"Easter\""},
        {"catalogue/treats", "imageName\": \"Catnip", "imageName\": \"Catnap",
         "there is no picture of a treat \"Catnap\""},
        {"catalogue/treats", "CookieJar", "CookieJug", "there is no picture of a treat \"CookieJug\""},
        {"catalogue/treats", ", \"CookieChest\"", "", "there must be a picture for each pack"},
        {"catalogue/treat-objects", "treats/Eating", "treats/Eaten", "there is no template \"treats/Eaten\""},
        {"catalogue/locations", "R0007", "R0070", "there is no cat \"R0070\""},
        {"catalogue/locations", "00051a", "00051x", "there is no thing \"00051x\""},
        {"cats/cats", "[\"LE013\"]", "[\"LE113\"]", "there is no cat \"LE113\""},
        {"catalogue/stickers", "picture\": \"Moustache", "picture\": \"Mustache", "there is no picture \"Mustache\""},
        {"furniture/uses", "\"Basket\"", "\"Baskit\"", "there is no sound \"Baskit\""},
        {"furniture/uses", "\"Brood\"", "\"Breed\"", "there is no move of cats \"Breed\""},
        {"furniture/uses", "\"held lemon\"", "\"lemons\"", "there is no model \"lemons\""},
        {"furniture/uses", "furniture/Rocking", "furniture/Rolling", "there is no animation \"furniture/Rolling\""},
        {"catalogue/townsfolk", "\"Downtown\"", "\"Uptown\"", "there is no place \"Uptown\""},
        {"catalogue/levels", "\"Catnip Mill\"", "\"Mill\"", "there is no place \"Mill\""},
        // In templates
        {"house/Halloween", "\"moon\"", "\"mon\"", "ModelView.model: there is no model \"mon\""},
        {"house/Halloween", "\"ginger tabby\"", "\"ginger\"", "ModelView.coat: there is no coat \"ginger\""},
        {"house/Halloween", "\"pose\": \"sit\"", "\"pose\": \"sat\"", "ModelView.pose: there is no pose \"sat\""},
        {"panels/ShopCurrencyPanel", "Riches/pile of coins", "Riches/coins", "there is no picture \"Riches/coins\""},
        {"panels/ShopCurrencyPanel", "\"GoldCell\"", "\"Gold\"", "Skin.look: there is no skin \"Gold\""},
        {"panels/ShopCurrencyPanel", "\"pileOfCoins\"", "\"coins\"", "there is no product \"coins\""},
        {"panels/ShopCurrencyPanel", "Sounds/menu close", "Sounds/close", "there is no sound \"Sounds/close\""},
        {"panels/CatLevelUpPanel", "cat/Glitter", "cat/Glittr", "there is no template \"cat/Glittr\""},
        {"panels/SettingsPanel", "Panel/Sound/About", "Panel/Sond", "there is no text \"Panels/SettingsPanel/Sond\""},
        {"panels/SettingsPanel", "\"CellSoft\"", "\"Soft\"", "Label.style: there is no style of texts \"Soft\""},
    };
    for (const auto& [path, text, slip, error] : slips) {
        SCOPED_TRACE(error);
        std::stringstream sound;
        // The file is taken as plain text and not parsed, so it can be put back exactly. The texts
        // above must therefore match its spaces and quotes, too.
        sound << std::ifstream(FileOf(path)).rdbuf();
        std::string changed = sound.str();
        const size_t at = changed.find(text);
        // Stops when the content no longer has the text, as replace() would throw for a place that
        // does not exist. The table then needs the new wording.
        ASSERT_NE(at, changed.npos) << text;
        // Only the first place where the text stands is changed.
        std::ofstream(FileOf(path)) << changed.replace(at, text.size(), slip);
        try {
            const Engine engine;
            // All content is read and not just the changed file, because a name in one file is
            // often missed only by another.
            ContentCheck::ReadAll();
            ADD_FAILURE() << "nobody has noticed";
        } catch (const ContentError& found) {
            // Any file of the copied content will do here, since the error may stand where the
            // name is used and not where the slip was made.
            EXPECT_THAT(found.what(), testing::MatchesRegex(content.string() + "/.+\\.json:[0-9]+: .+"));
            EXPECT_THAT(found.what(), testing::EndsWith(error));
        }
        // Put back before the next round, so that each slip is the only one in the content.
        std::ofstream(FileOf(path)) << sound.str();
    }
}

TEST_F(SlipsTest, AManagerThatCannotBeCreatedSavesNothing) {
    SaveFurniture();
    // The scene is written into the copied content under the name that Load() is given below.
    std::ofstream(FileOf("scenes/Cracked")) << R"({"children": {"Manager": {"CrackedManager": {}}}})";
    std::string logged;
    // The listener writes into a local text, so the earlier one must be back before this test
    // ends.
    const Log::Listener before = Log::Redirect([&](Log::Level, std::string_view text) { logged += text; });
    {
        // The engine ends with this block, so whatever closing it would store is already there
        // when SavedFurniture() looks.
        Engine engine(Device());
        engine.scenes.Load("Cracked");
        // Load() itself is not expected to throw: the manager is created, and fails, in the frame
        // that follows.
        EXPECT_THROW(engine.Frame(0.1), std::runtime_error);
    }
    Log::Redirect(before);
    // Messages are joined without anything between them, so this also proves that the failure was
    // logged once and nothing else was.
    EXPECT_EQ(logged, "CrackedManager.OnCreated of 'Manager' failed: crack");
    EXPECT_EQ(SavedFurniture(), "a sofa");
}

}  // namespace game
