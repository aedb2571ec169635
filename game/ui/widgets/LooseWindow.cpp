/*
 * Keeps a list of the open windows and lets the last one run its calls when back is pressed.
 * Enabling adds a window; disabling takes it out and notes the frame.
 */
#include "game/ui/widgets/LooseWindow.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(LooseWindow)

namespace {

struct LooseWindows {
    std::vector<Ref<LooseWindow>> open;  // the topmost last
    uint64_t lastFrame = 0;              // in which one was open
};
PerRun<LooseWindows> looseWindows;

}  // namespace

bool LooseWindow::TakesBackKey() {
    // Still true in the frame of the closing, when the list may be empty already.
    return !looseWindows->open.empty() || looseWindows->lastFrame == Time::Frame();
}

void LooseWindow::OnEnabled() {
    looseWindows->open.emplace_back(this);
}

void LooseWindow::OnDisabled() {
    std::erase(looseWindows->open, Ref(this));
    looseWindows->lastFrame = Time::Frame();
}

void LooseWindow::OnFrame() {
    // The list holds at least this window, which OnEnabled put there.
    const bool isTop = looseWindows->open.back() == this;
    // One press closes one window.
    if (!isTop || looseWindows->lastFrame == Time::Frame() || !Engine::Current().input.BackPressed()) return;
    for (const Call& call : back) call();
}

}  // namespace game
