#include "game/cats/behaviour/AdoptionState.h"

#include "game/app/attention/Occupation.h"
#include "game/house/HouseController.h"
#include "game/house/states/GameState.h"
#include "game/house/states/SideStates.h"

namespace game {

void AdoptionState::Exit() {
    if (!house) return;
    StateMachine& machine = house->StateMachine();
    // Who chose a room for the cat plays already. Anything else that has begun since then goes on.
    const bool played = dynamic_cast<GameState*>(interrupted.get());
    if (machine.GetCurrentState() != this && (!machine.IsState<GameState>() || played)) return;
    machine.ChangeState(interrupted);
    // A choice of rooms that was given up meanwhile has nobody else to end it.
    if (machine.IsState<RoomSelectionState>() && !Occupation::Is(Doing::ChoosingRoom)) interrupted->Exit();
}

}  // namespace game
