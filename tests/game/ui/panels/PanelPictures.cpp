/*
 * Draws the panels as PNG files, to be looked at by people. Objects of type PanelPicture in the
 * test files register a name, a function that shows the panel and a time. DrawPanelPictures then
 * goes through the wanted screens and pictures, starts an engine for each, lets it run for that
 * time and saves what is seen. Templates without a registered picture are drawn as they stand. The
 * words given choose screens by their full name and pictures by a part of theirs.
 */
#include "tests/game/ui/panels/PanelPictures.h"

#include <iostream>

#include "engine/Engine.h"
#include "engine/content/Texts.h"
#include "engine/core/Contains.h"
#include "engine/interface/Skin.h"
#include "engine/paint/Png.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/SpriteManager.h"
#include "tests/TemporaryFolder.h"
#include "tests/game/ui/panels/Panels.h"

namespace game {

using namespace engine;

namespace {

struct Picture {
    std::string name;
    std::function<void()> show;
    float seconds = 1;
};

// The list is made at the first call. The pictures are globals in several files, whose order of
// construction isn't fixed, so a global list might not exist yet when the first one registers.
std::vector<Picture>& Registered() {
    static std::vector<Picture> pictures;
    return pictures;
}

// The names of all templates in a folder of the content.
std::vector<std::string> NamesIn(const std::string& folder) {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator(Templates::ContentFolder() + "/" + folder))
        names.push_back(file.path().stem());
    // The order in which a folder is read isn't fixed. Sorting keeps the pictures in the same
    // order on every run.
    std::sort(names.begin(), names.end());
    return names;
}

// The panels that a picture is named after.
std::vector<std::string> PanelsFor(const std::string& picture) {
    // A name starts with its panel and may go on: "DebugMenuPanel, switches" needs the template
    // DebugMenuPanel.
    std::vector<std::string> names = NamesIn("panels");
    std::erase_if(names, [&](const std::string& name) { return !picture.starts_with(name); });
    return names;
}

void ShowAsItStands(const std::string& path) {
    SceneObject& screen = SceneObject::Create("Screen");
    screen.Add<Canvas>();
    // Made inactive first, so that it wakes up only when it is complete and in its place on the
    // canvas.
    Templates::MakeInactive(path, &screen).SetActive(true);
}

std::vector<Picture> Wanted(const std::vector<std::string>& words) {
    std::vector<Picture> all = Registered();
    for (const std::string folder : {"panels/", "start/"})
        for (const std::string& name : NamesIn(folder)) {
            // A template counts as covered when some picture's name starts with its own. Only the
            // others get a picture of the bare template.
            const auto shows = [&](const Picture& picture) { return picture.name.starts_with(name); };
            if (std::none_of(all.begin(), all.end(), shows))
                all.push_back({name, [path = folder + name] { ShowAsItStands(path); }});
        }
    const auto unwanted = [&](const Picture& picture) {
        const auto named = [&](const std::string& word) { return picture.name.find(word) != std::string::npos; };
        // Without words nothing is unwanted. Otherwise one word found anywhere in the name is
        // enough.
        return !words.empty() && std::none_of(words.begin(), words.end(), named);
    };
    std::erase_if(all, unwanted);
    return all;
}

struct PicturedScreen {
    std::string name;
    Language language;
    int width, height;
};
// Three shapes in each language: 16:9, 20:9 and 4:3.
const PicturedScreen devices[] = {
    {"English", Language::English, 1280, 720},
    {"English, long phone", Language::English, 1600, 720},
    {"English, tablet", Language::English, 1108, 831},
    {"German", Language::German, 1280, 720},
    {"German, long phone", Language::German, 1600, 720},
    {"German, tablet", Language::German, 1108, 831},
};

// Takes the screens out of the words that name some. Without any, all are wanted.
std::vector<PicturedScreen> TakeScreens(std::vector<std::string>& words) {
    std::vector<PicturedScreen> wanted;
    for (const PicturedScreen& device : devices)
        if (Contains(words, device.name)) wanted.push_back(device);
    // The names of screens have to leave the list, or they would be searched for in the names of
    // pictures. {"German", "MessagePanel"} gives one screen and leaves "MessagePanel"; "German,
    // tablet" isn't chosen by "German".
    std::erase_if(words, [&](const std::string& word) {
        return std::ranges::find(wanted, word, &PicturedScreen::name) != wanted.end();
    });
    return wanted.empty() ? std::vector(std::begin(devices), std::end(devices)) : wanted;
}

// Portraits take most of the time, so they stay beside the build, where the next run finds them.
void KeepPortraits(const std::filesystem::path& game) {
    // The link needs an absolute target, since a relative one would be followed from the temporary
    // folder and not from here.
    const std::filesystem::path album = std::filesystem::absolute("build/album");
    std::filesystem::create_directories(album);
    std::filesystem::create_directory_symlink(album, game / "Portraits");
}

void Draw(Engine& engine, const Picture& picture, const std::filesystem::path& file) {
    SceneObject& house = SceneObject::Create("House");
    // Puts the sky behind the panels.
    house.Add<Canvas>().SetOrder(-1);
    house.Add<Skin>().SetLook("EveningSky");
    // Panels show their pictures and numbers.
    if (SpriteManager::InstanceIsNull()) Templates::Make("managers/SpriteManager");  // stays for all
    for (const char* manager : {"managers/PlayerCurrency", "managers/PlayerLevel", "managers/HardwareManager"})
        Templates::Make(manager);
    // Only the panels that the picture is named after are made, which saves loading all of them
    // for each picture.
    MakePanels(PanelsFor(picture.name));
    // A first short frame lets the managers and panels start before one of them is shown.
    engine.Frame(0.01);
    picture.show();
    // In steps, as tasks and animations take turns.
    for (int step = 0; step < 10; ++step) engine.Frame(picture.seconds / 10);
    WritePng(engine.TakePicture(), file);
}

}  // namespace

PanelPicture::PanelPicture(std::string name, std::function<void()> show, float seconds) {
    // Only stores the function. It runs much later, in Draw, where an engine and the panels exist.
    Registered().push_back({std::move(name), std::move(show), seconds});
}

// The words are a copy, as TakeScreens removes some of them.
void DrawPanelPictures(const std::filesystem::path& folder, std::vector<std::string> words) {
    const TemporaryFolder game;
    KeepPortraits(game.Path());
    // The screens are taken once, before the first round, so Wanted below sees only the words that
    // are left.
    for (const PicturedScreen& device : TakeScreens(words)) {
        std::filesystem::create_directories(folder / device.name);
        Texts::SetLanguage(device.language);
        for (const Picture& picture : Wanted(words)) {
            // Each in a game of its own, so that none shows what others have left behind.
            std::filesystem::remove(game.Path() / "preferences.db");
            const Display::Options display{
                .width = device.width, .height = device.height, .hidden = true, .smoothEdges = true};
            // Lives for one round of the loop, so its scene is gone before the next picture
            // starts.
            Engine engine({.dataFolder = game.Path(), .display = display});
            // A template that can't stand alone costs only its own picture. Errors of another kind
            // still end the run.
            try {
                Draw(engine, picture, folder / device.name / (picture.name + ".png"));
            } catch (const ContentError& error) {
                // A part of a scene that needs what stands around it there.
                std::cout << picture.name << " can't be shown alone: " << error.what() << '\n';
            }
        }
    }
    std::cout << "The pictures are in " << folder.string() << '\n';
}

}  // namespace game
