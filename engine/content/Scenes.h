#pragma once
// Changes the scene. A change happens after the end of a frame: the old scene's objects go first and read as
// none, then the new scene's objects are created, then onLoaded tells about it. First-frame hooks follow in
// the next frame. Objects kept across scenes stay.

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Event.h"

namespace engine {

// A scene that is prepared in the background while the old one goes on.
class SceneLoad {
public:
    explicit SceneLoad(std::string scene);

    // From 0 to 1. All is ready at 0.9, where it waits until it may go on.
    float Progress() const;
    bool Ready() const { return waiting.empty(); }
    bool Done() const { return done; }

    // Whether to enter the scene as soon as it is ready.
    bool mayEnter = false;

    const std::string& Scene() const { return scene; }

private:
    friend class Scenes;
    // Reads one more of the files it needs.
    void Step();

    std::string scene;
    std::vector<std::string> waiting;  // files to read
    size_t filesRead = 0;
    bool done = false;
};

class Scenes {
public:
    // Enters a scene of `content/scenes/` at the end of this frame.
    void Load(std::string_view scene);
    // Prepares a scene, a little each frame. Set `mayEnter` to go there, unless another scene was entered meanwhile.
    std::shared_ptr<SceneLoad> LoadInBackground(std::string_view scene);

    // The scene that the game is in; empty before the first.
    const std::string& Current() const { return current; }
    static bool Exists(std::string_view scene);

    // A scene was entered. Its objects are created, and had no frame yet.
    Event<const std::string&> onLoaded;

    // Goes on with what was asked for. The engine calls it between two frames.
    void Advance();

private:
    void Enter(const std::string& scene);

    std::string current, next;
    std::shared_ptr<SceneLoad> background;
};

}  // namespace engine
