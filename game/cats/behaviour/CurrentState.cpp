/*
 * Finds the state an animator is in by looking up its name among the states of its controller.
 */
#include "game/cats/behaviour/CurrentState.h"

#include <algorithm>

namespace game {

using engine::Animator;
using engine::AnimatorController;

const AnimatorController::State* CurrentState(const Animator& animator) {
    const auto& states = animator.Controller()->states;
    const auto now = std::ranges::find(states, animator.State(), &AnimatorController::State::name);
    // The pointer leads into the controller's own list, so it mustn't outlive that.
    return now == states.end() ? nullptr : &*now;
}

}  // namespace game
