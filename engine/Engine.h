#pragma once
// One run of the game: owns the world and all services, and plays frame after frame, always in the same order.

#include <functional>
#include <memory>
#include <optional>

#include "engine/content/Scenes.h"
#include "engine/core/World.h"
#include "engine/draw/Display.h"
#include "engine/input/Input.h"
#include "engine/interface/Interface.h"
#include "engine/net/HttpClient.h"
#include "engine/sound/SoundMixer.h"
#include "engine/storage/DataFolder.h"
#include "engine/storage/PreferenceStore.h"

namespace engine {

struct Theatre;

class Engine {
public:
    struct Options {
        // Where the game keeps its values and files. Without it nothing is kept, as tests of single classes like it.
        std::filesystem::path dataFolder = {};
        // Without it nothing is drawn.
        std::optional<Display::Options> display = {};
        bool sound = false;
    };

    Engine() : Engine(Options()) {}
    explicit Engine(Options options);
    ~Engine();
    Engine(const Engine&) = delete;
    static Engine& Current();
    static PreferenceStore& Preferences() { return *Current().preferences; }

    // What the player sees at the moment. Only with a display.
    Bitmap TakePicture();

    // Plays one frame, `seconds` of real time after the one before.
    void Frame(double seconds);
    // When a frame is drawn, also without a display: only that is what players see. Whoever films the game needs it.
    std::function<void()> onDraw;

    // The app went to the background, or came back. Going there, it keeps all values safe.
    void SetPaused(bool paused);
    void SetFocused(bool focused);
    // The game ends: tells everybody, keeps all values safe, and gives the last requests a second to get through.
    // What follows is destruction.
    void Close();
    // Asks for the end after this frame.
    void Quit() { quitting = true; }
    bool Quitting() const { return quitting; }

    // What a player loses if it goes first stands first: all else may still use it while it ends.
    std::unique_ptr<DataFolder> files;
    std::unique_ptr<PreferenceStore> preferences;
    HttpClient http;
    std::unique_ptr<Display> display;
    std::unique_ptr<Theatre> theatre;  // with a display only
    SoundMixer sound;
    Screen screen;
    Input input;
    Interface interface;
    World world;
    Scenes scenes;

private:
    // Hands on what the player did, and what the system asks of the app.
    void TakeSystemEvents();

    bool quitting = false, paused = false, focused = true;
};

}  // namespace engine
