/*
 * Shows a cat's level and, once given a time to close, plays the closing animation and destroys
 * itself. CloseAfter notes the end on the real clock, so time spent hidden counts too. When the
 * label is enabled again, OnEnabled starts Close with whatever time is left.
 */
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

void RuredLevel::CloseAfter(float seconds) {
    closesAt = Time::Real() + seconds;
    if (Object().ActiveInHierarchy()) StartTask(Close(seconds));
}

void RuredLevel::OnEnabled() {
    if (!closesAt) return;
    if (*closesAt <= Time::Real()) return Object().Destroy();  // else it would flash
    StartTask(Close(static_cast<float>(*closesAt - Time::Real())));
}

Task RuredLevel::Close(float delay) {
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
