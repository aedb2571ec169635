/*
 * Plays the game frame by frame against a back end that runs within the test. Start() comes first,
 * since all other helpers reach into the game that it makes; calling it again closes that game and
 * opens a new one. Time passes through Frames(), on which Seconds() and PlayUntil() rest. A test
 * usually waits until something shows, presses it, and then looks at the scene or at what the back
 * end has saved.
 */
#pragma once
// The whole game without a display, from its first scene on, and a server of its own. The house is free.

#include <gmock/gmock.h>

#include <thread>

#include "engine/core/Log.h"
#include "game/Game.h"
#include "game/netclient/transport/CVNetSettings.h"
#include "game/netclient/userdata/CVUserData.h"
#include "game/quests/RuredQuestManager.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/TestContent.h"
#include "tests/backend/Backend.h"

namespace game {

class PlayedGame : public testing::Test {
protected:
    ~PlayedGame() override {
        // The game goes first, while the listener and the log it may still write to are there.
        // Only then does the earlier listener return.
        game.reset();
        engine::Log::Redirect(logBefore);
    }

    void Start() {
        // The old game is closed before another one opens, possibly on the same data folder.
        game.reset();
        CVNetSettings settings = CVNetSettings::Instance();
        settings.server.localhost = backend.Address();
        // Set before the game is made, so that its first request already goes to the back end of
        // this test.
        CVNetSettings::SetInstance(settings);
        // Each device has its own data folder. Changing `device` before a start plays on another
        // save, and the same name goes on with the old one.
        game.emplace(engine::Engine::Options{.dataFolder = folder.Path() / device});
        *RuredQuestManager::silenced = true;
        Frames(1);
    }
    // A player who has been here before: the game asks for no consent.
    void StartAgain() {
        Start();
        CVUserData::SetBool("PlayerManager_GDPR", true);
    }
    // Plays until the house is there.
    void GoHome() {
        PlayUntil([&] { return Shows("PlayButton"); });
        Press("PlayButton");
        PlayUntil([&] { return Scene() == "Home"; });
        Frames(2);
    }

    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            game->engine.Frame(1 / 30.0);
            // Frames take next to no real time, but answers over HTTP do. The short sleep gives
            // them a chance to arrive before too many frames have gone by.
            if (game->engine.http.IsBusy()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    // Parts of a frame are cut off: 2 seconds are 60 frames, 0.05 seconds only one.
    void Seconds(double seconds) { Frames(static_cast<int>(seconds * 30)); }
    template <class Condition>
    void PlayUntil(Condition condition) {
        // Twenty seconds by the real clock and not by the game's. The ASSERT below leaves only
        // this function, so the caller goes on after the failure.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!condition()) {
            ASSERT_LT(std::chrono::steady_clock::now(), end) << "it never happens, in " << Scene();
            Frames(1);
        }
    }

    const std::string& Scene() const { return game->engine.scenes.Current(); }
    engine::SceneObject* Find(const std::string& name) const {
        // The current scene is searched before the objects that are kept, and the first match
        // counts.
        for (const engine::SceneObject* root : {&game->engine.world.SceneRoot(), &game->engine.world.KeptRoot()})
            if (const auto found = root->FindByEnd(name); !found.empty()) return found.front();
        return nullptr;
    }
    bool Shows(const std::string& name) const {
        const engine::SceneObject* object = Find(name);
        return object && object->Shown();
    }
    void Press(const std::string& name) {
        // The button must exist, as null is not checked here; wait for it with Shows() first.
        auto& button = *Find(name)->Get<RuredButton>();
        button.OnPointerDown({});
        button.OnPointerClick({});
    }

    // What the back end has of the player.
    backend::Save Saved() { return backend.Save(game->engine.preferences->GetString("CVNet_UserID")); }

    // Declared before logBefore, because the listener set there writes into it.
    std::vector<std::string> log;
    engine::Log::Listener logBefore =
        engine::Log::Redirect([this](engine::Log::Level, std::string_view text) { log.emplace_back(text); });
    engine::TestContent content;
    Backend backend;
    TemporaryFolder folder;
    std::string device = "phone";  // on which the next start happens
    // Declared last, so that the back end and the folder exist before it. Empty until Start().
    std::optional<Game> game;
};

}  // namespace game
