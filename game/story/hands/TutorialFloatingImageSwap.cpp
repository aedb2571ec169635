/*
 * Shows some pictures in turn on one image and starts again after the last. Hide sets off an
 * animation and has the whole object destroyed two seconds of real time later.
 */
#include "game/story/hands/TutorialFloatingImageSwap.h"

#include "engine/animation/Animator.h"
#include "engine/core/Time.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TutorialFloatingImageSwap)

void TutorialFloatingImageSwap::OnCreated() {
    Show();
}

void TutorialFloatingImageSwap::Show() {
    if (!sprites.empty()) image->Show(sprites[static_cast<size_t>(currentImage)]);
}

void TutorialFloatingImageSwap::OnFrame() {
    waitTime += Time::Delta();
    if (waitTime <= swapTime || sprites.empty()) return;
    // What ran over is dropped, so each picture stays a little longer than `swapTime`.
    waitTime = 0;
    currentImage = (currentImage + 1) % static_cast<int>(sprites.size());
    Show();
}

void TutorialFloatingImageSwap::Hide() {
    if (Animator* animator = Object().Get<Animator>()) animator->SetTrigger("Hide");
    StartTask(DestroyLater());
}

Task TutorialFloatingImageSwap::DestroyLater() {
    co_await RealSeconds(2);
    Object().Destroy();
}

}  // namespace game
