#include "game/cats/behaviour/AdoptionState.h"

#include "game/house/HouseController.h"
#include "game/house/states/GameState.h"

namespace game {

void AdoptionState::Exit() {
    if (!house) return;
    StateMachine& machine = house->StateMachine();
    // Who chose a room for the cat plays already. Anything else that has begun since then goes on.
    const bool played = dynamic_cast<GameState*>(interrupted.get());
    if (machine.GetCurrentState() == this || (machine.IsState<GameState>() && !played))
        machine.ChangeState(interrupted);
}

}  // namespace game
