#pragma once
// What a StateMachine does at the moment. Whatever a state waits for names it as the owner, and so hears nothing
// once another state has taken its place.

#include "engine/core/Ref.h"

namespace game {

class IState : public engine::Referable {
public:
    // It becomes the current state.
    virtual void Enter() = 0;
    // A tick of the machine.
    virtual void Execute() = 0;
    // Whoever ends it calls this, and it hands the machine over to the next state. A machine never calls it by itself.
    virtual void Exit() = 0;
};

}  // namespace game
