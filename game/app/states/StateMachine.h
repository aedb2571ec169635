#pragma once
// Does one thing at a time, and is in one state for each:
//
//     machine.ChangeState(std::make_shared<GameState>());
//     if (machine.IsState<GameState>()) machine.GetCurrentState()->Exit();

#include <memory>
#include <typeinfo>

#include "game/app/states/IState.h"

namespace game {

class StateMachine {
public:
    // The new state takes over and enters, unless it is the current one already. The old one does not exit.
    void ChangeState(std::shared_ptr<IState> newState);

    // Lets the current state work.
    void Update();

    // None at first.
    IState* GetCurrentState() const { return currentState.get(); }
    // The same, for who goes on with it later.
    const std::shared_ptr<IState>& SharedState() const { return currentState; }

    // Whether the current state is of exactly this class; derived ones don't count.
    template <class State>
    bool IsState() const {
        const IState* state = currentState.get();
        return state && typeid(*state) == typeid(State);
    }

private:
    std::shared_ptr<IState> currentState;
};

}  // namespace game
