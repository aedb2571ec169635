#include "engine/Engine.h"

#include <stdexcept>

#include "engine/animation/Animator.h"
#include "engine/animation/Tweens.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "engine/input/RealMouse.h"
#include "engine/input/gestures/Gestures.h"
#include "engine/physics/Contacts.h"
#include "engine/staging/Camera.h"
#include "engine/staging/Theatre.h"

namespace engine {

namespace {

Engine* current = nullptr;

// The player is back, and hears of it with the next frame. A phone stood still in the middle of this one, so its clocks
// don't show yet how long.
PerRun<bool> returning;

PerRun<RealMouse> mouse;

// A minimised window shows nothing.
bool IsSeen(const Display& display) {
    return !display.Window() || !(SDL_GetWindowFlags(display.Window()) & SDL_WINDOW_MINIMIZED);
}

Screen ScreenOf(const Display& display) {
    const Target target = display.Screen();
    return {target.width, target.height, display.Density()};
}

// Gives requests a second to get through, and keeps what their answers changed.
void FinishRequests(Engine& engine) {
    engine.http.Finish(1);
    engine.preferences->Flush();
}

// The player leaves the game for something else, or comes back. Another window beside the game changes nothing.
void SetAway(Engine& engine, bool away) {
    *returning = false;
    engine.SetPaused(away);
    engine.SetFocused(!away);
}

// Nobody wants to hear a game that he has left. What plays goes on from there when he is back.
void HoldSound(SoundMixer& sound, bool away) {
    away ? sound.Pause() : sound.Resume();
}

// The player's ears are where his eyes are.
void HearFromCamera(SoundMixer& sound) {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    const Quaternion turn = camera->Object().Rotation();
    sound.listener = {camera->Object().Position(), turn * Vector3(0, 0, 1), turn * Vector3(0, 1, 0)};
}

}  // namespace

Engine::Engine(Options options)
    : files(options.dataFolder.empty() ? nullptr : std::make_unique<DataFolder>(options.dataFolder)),
      preferences(std::make_unique<PreferenceStore>(files ? files->Path() / "preferences.db" : ":memory:")),
      display(options.display ? std::make_unique<Display>(*options.display) : nullptr),
      theatre(display ? std::make_unique<Theatre>(Templates::ContentFolder() + "/looks",
                                                  options.display->smoothEdges || !display->Hidden(),
                                                  files ? files->Path() / "Portraits" : "")
                      : nullptr),
      sound(options.sound ? SoundDevice::Open() : nullptr) {
    current = this;
}

Engine::~Engine() {
    current = nullptr;
}

Engine& Engine::Current() {
    if (!current) throw std::logic_error("The engine is not running");
    return *current;
}

void Engine::Frame(double seconds) {
    Time::Advance(seconds);
    TakeSystemEvents();
    http.Poll();
    input.NextFrame(screen);
    interface.SendTouches(input, screen);
    Gestures::Advance(input, interface, screen);
    world.RunFirstFrames();
    world.RunFrames();
    world.RunningTasks().RunDue();
    Tweens::Advance();
    Animator::UpdateAll();
    HearFromCamera(sound);
    sound.Advance(static_cast<float>(seconds));
    world.RunAfterFrames();
    Contacts::Advance();
    interface.Arrange(screen);
    if (display && IsSeen(*display)) {
        theatre->renderer.hurries = true;
        KeptPicture* house = theatre->Draw(display->Screen(), interface.HidesWorld(display->Screen()));
        theatre->renderer.hurries = false;
        interface.Draw(display->Screen(), house);
        display->Swap();
    }
    if (onDraw) onDraw();
    world.RunningTasks().RunFrameEnd();
    world.RemoveDestroyed();
    preferences->Commit();
    scenes.Advance();
}

Bitmap Engine::TakePicture() {
    // What is still missing is painted first, so that the house has to be drawn only once.
    while (interface.Draw(display->Screen())) {
    }
    interface.Draw(display->Screen(), theatre->Draw(display->Screen(), interface.HidesWorld(display->Screen())));
    return display->ReadPixels();
}

void Engine::TakeSystemEvents() {
    if (!display) return;
    screen = ScreenOf(*display);
    if (*returning) SetAway(*this, false);
    const bool hasMouse = !display->Hidden();
    if (hasMouse) mouse->Ask();
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        input.Take(event, screen);
        switch (event.type) {
            case SDL_QUIT:
                Quit();
                break;
            case SDL_APP_WILLENTERBACKGROUND:
                SetAway(*this, true);
                FinishRequests(*this);  // a phone plays no frames until the player is back
                break;
            case SDL_APP_DIDENTERFOREGROUND:
                *returning = true;
                break;
            case SDL_WINDOWEVENT:
                if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) SetAway(*this, true);
                if (event.window.event == SDL_WINDOWEVENT_RESTORED) *returning = true;
                break;
            default:
                break;
        }
    }
    if (hasMouse) mouse->Correct(input);
    // One of them may have resized the window. What is laid out in this frame is drawn in it.
    screen = ScreenOf(*display);
}

void Engine::SetPaused(bool to) {
    if (std::exchange(paused, to) == to) return;
    HoldSound(sound, paused || !focused);
    // Phones report that a finger was lifted when a call takes it away.
    if (to) input.Forget();
    world.AppPaused(to);
    if (to) preferences->Flush();
}

void Engine::Close() {
    world.AppQuit();
    preferences->Flush();
    // The player wanted to leave, and need not watch.
    if (display && display->Window()) SDL_HideWindow(display->Window());
    FinishRequests(*this);
}

void Engine::SetFocused(bool to) {
    if (std::exchange(focused, to) == to) return;
    HoldSound(sound, paused || !focused);
    world.AppFocused(to);
}

}  // namespace engine
