// The order in which everything happens in a frame, and when the scene changes.

#include <gtest/gtest.h>
#include <httplib.h>

#include <fstream>
#include <thread>

#include "engine/Engine.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/content/ComponentTypes.h"
#include "engine/content/Templates.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/PointerHandler.h"
#include "tests/TemporaryFolder.h"

namespace engine {

namespace {

std::string diary;
void Note(const std::string& what) {
    diary += what + "\n";
}

// Takes part in all that a frame has to offer.
struct Witness : Widget, PointerHandler {
    bool OnPointerDown(const Pointer&) override {
        Note("touch");
        return true;
    }
    bool IsHit(Vector2) override { return true; }
    void OnFirstFrame() override { Note("first frame"); }
    void OnFrame() override { Note("frame"); }
    void OnAfterFrame() override { Note("after frame"); }
    Vector2 WantedSize(float) override {
        if (!diary.ends_with("layout\n")) Note("layout");
        return {100, 100};
    }
    BOOST_DESCRIBE_CLASS(Witness, (), (), (), ())
};
REGISTER_COMPONENT(Witness)

struct Leaver : Component {
    void OnDestroyed() override {
        Note("destroyed");
        Engine::Preferences().SetString("last", "words");
    }
};

// Hears whether the player is there.
struct Waiter : Component {
    void OnAppPaused(bool paused) override { Note(paused ? "paused" : "resumed"); }
    void OnAppFocused(bool focused) override { Note(focused ? "focused" : "unfocused"); }
};

const Display::Options tinyScreen{.width = 64, .height = 36, .hidden = true};

// What the system tells the game.
void PushAppEvent(SDL_EventType what) {
    SDL_Event event{};
    event.type = what;
    SDL_PushEvent(&event);
}
void PushWindowEvent(SDL_WindowEventID what) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = static_cast<uint8_t>(what);
    SDL_PushEvent(&event);
}

Task NoteWaits() {
    co_await NextFrame();
    Note("task");
    co_await EndOfFrame();
    Note("task at the frame's end");
}

}  // namespace

TEST(Frame, HasOneOrder) {
    TemporaryFolder folder;
    std::ofstream(folder.Path() / "Old.json") << R"({"Canvas": {}, "children": {"Witness": {
        "Box": {"fitWidth": true, "fitHeight": true}, "Witness": {}}}})";
    std::filesystem::create_directory(folder.Path() / "scenes");
    std::ofstream(folder.Path() / "scenes/New.json") << "{}";
    const std::string content = Templates::ContentFolder();
    Templates::SetContentFolder(folder.Path());
    diary.clear();
    {
        Engine::Options options;
        options.dataFolder = folder.Path() / "data";
        Engine engine(options);
        Witness& witness = *Templates::Make("Old").GetInChildren<Witness>();
        witness.StartTask(NoteWaits());
        engine.interface.Arrange(engine.screen);
        diary.clear();

        // All at once: a request that ends, a finger, a tween, something that goes, a new scene.
        engine.http.Abort(engine.http.Post({.url = "http://127.0.0.1:9"}, [](const HttpReply&) { Note("network"); }));
        engine.input.Press(1, engine.screen.Size() / 2.f);
        MoveTo(witness.Object(), {1, 1, 1}, 0.01f).Then([] { Note("tween"); });
        SceneObject& leaving = SceneObject::Create("leaving");
        leaving.Add<Leaver>();
        leaving.Destroy();
        engine.scenes.onLoaded.Add([](const std::string& scene) { Note("scene " + scene); });
        engine.scenes.Load("New");
        witness.OwnBox().ContentChanged();
        engine.Frame(0.1);
    }
    EXPECT_EQ(diary,
              "network\ntouch\nfirst frame\nframe\ntask\ntween\nafter frame\nlayout\ntask at the frame's end\n"
              "destroyed\nscene New\n");
    // Values come last, so what was set while things went is on the disk, too.
    EXPECT_EQ(PreferenceStore(folder.Path() / "data/preferences.db").GetString("last"), "words");
    Templates::SetContentFolder(content);
}

TEST(Frame, OnlyAMinimizedWindowMeansThatThePlayerIsAway) {
    Engine engine({.display = tinyScreen});
    SceneObject::Create("waiter").Add<Waiter>();
    engine.Frame(0.1);
    diary.clear();
    for (const auto what : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_FOCUS_GAINED, SDL_WINDOWEVENT_MINIMIZED,
                            SDL_WINDOWEVENT_RESTORED}) {
        PushWindowEvent(what);
        engine.Frame(0.1);
        engine.Frame(0.1);
    }
    EXPECT_EQ(diary, "paused\nunfocused\nresumed\nfocused\n");
}

// A phone stands still in the middle of a frame. Whoever hears of the return looks at the clock, which knows of the
// time in between with the next one.
TEST(Frame, TellsOfAReturnWhenTheClocksAreRight) {
    Engine engine({.display = tinyScreen});
    SceneObject::Create("waiter").Add<Waiter>();
    engine.Frame(0.1);
    diary.clear();
    PushWindowEvent(SDL_WINDOWEVENT_MINIMIZED);
    PushAppEvent(SDL_APP_WILLENTERBACKGROUND);
    PushAppEvent(SDL_APP_DIDENTERFOREGROUND);
    PushWindowEvent(SDL_WINDOWEVENT_RESTORED);
    engine.Frame(0.1);
    EXPECT_EQ(diary, "paused\nunfocused\n");
    engine.Frame(3600);
    EXPECT_EQ(diary, "paused\nunfocused\nresumed\nfocused\n");
}

// A phone may end a game in the background without a word.
TEST(Frame, GoesToTheBackgroundWithItsRequestsAnswered) {
    httplib::Server server;
    server.Post("/save", [](const httplib::Request&, httplib::Response& answer) {
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        answer.set_content("saved", "text/plain");
    });
    const int port = server.bind_to_any_port("127.0.0.1");
    std::thread listener([&] { server.listen_after_bind(); });
    {
        Engine engine({.display = tinyScreen});
        diary.clear();
        engine.http.Post({.url = "http://127.0.0.1:" + std::to_string(port) + "/save"},
                         [](const HttpReply& reply) { Note(reply.body); });
        PushAppEvent(SDL_APP_WILLENTERBACKGROUND);
        engine.Frame(0.1);
        EXPECT_EQ(diary, "saved\n");
    }
    server.stop();
    listener.join();
}

}  // namespace engine
