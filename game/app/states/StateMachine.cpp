#include "game/app/states/StateMachine.h"

namespace game {

// A state may hand over from inside its own calls, and lives until they return.

void StateMachine::ChangeState(std::shared_ptr<IState> newState) {
    if (newState == currentState) return;
    currentState.swap(newState);
    if (const std::shared_ptr<IState> state = currentState) state->Enter();
}

void StateMachine::Update() {
    if (const std::shared_ptr<IState> state = currentState) state->Execute();
}

}  // namespace game
