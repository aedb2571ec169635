#include "game/cats/behaviour/RuredLevel.h"

#include "engine/animation/Animator.h"
#include "engine/interface/Label.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredLevel)

void RuredLevel::SetLevel(int to) {
    level->SetText(std::to_string(to));
}

void RuredLevel::Configure(bool hidesItself, float secondsTillHide) {
    if (hidesItself) StartTask(Hide(secondsTillHide));
}

void RuredLevel::HideMenu(bool forceClose) {
    if (forceClose) return Object().Destroy();
    if (Object().ActiveInHierarchy()) StartTask(Hide(0));
}

Task RuredLevel::Hide(float delay) {
    if (delay > 0)
        co_await RealSeconds(delay);
    else
        co_await EndOfFrame();
    if (Animator* animator = Object().Get<Animator>()) animator->SetTrigger("Close");
    co_await RealSeconds(0.25f);
    co_await EndOfFrame();
    Object().Destroy();
}

}  // namespace game
