#pragma once
// What an animator plays just now, for those who want to keep time with it.

#include "engine/animation/Animator.h"

namespace game {

// None before its first frame.
const engine::AnimatorController::State* CurrentState(const engine::Animator& animator);

}  // namespace game
