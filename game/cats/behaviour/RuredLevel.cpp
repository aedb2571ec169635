#include "game/cats/behaviour/RuredLevel.h"

#include "engine/animation/Animator.h"
#include "engine/core/Time.h"
#include "engine/interface/Label.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredLevel)

void RuredLevel::SetLevel(int to) {
    level->SetText(std::to_string(to));
}

void RuredLevel::Configure(bool hidesItself, float secondsTillHide) {
    if (!hidesItself) return;
    hidesAt = Time::Real() + secondsTillHide;
    StartTask(Hide(secondsTillHide));
}

void RuredLevel::HideMenu(bool forceClose) {
    if (forceClose) return Object().Destroy();
    hidesAt = Time::Real();
    if (Object().ActiveInHierarchy()) StartTask(Hide(0));
}

void RuredLevel::OnEnabled() {
    if (hidesAt) StartTask(Hide(static_cast<float>(*hidesAt - Time::Real())));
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
