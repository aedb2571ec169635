#include "game/cats/behaviour/AdoptionState.h"

#include "game/app/attention/Occupation.h"
#include "game/house/HouseController.h"
#include "game/house/states/GameState.h"
#include "game/house/states/SideStates.h"

namespace game {

void AdoptionState::Exit() {
    if (!house) return;
    StateMachine& machine = house->StateMachine();
    const bool goesOn = dynamic_cast<SideState*>(interrupted.get());
    // Who chose a room for the cat plays already. Anything else that has begun since then goes on.
    if (machine.GetCurrentState() != this && (!machine.IsState<GameState>() || !goesOn)) return;
    if (!goesOn) return machine.ChangeState(std::make_shared<GameState>());
    machine.ChangeState(interrupted);
    // A choice of rooms that was given up meanwhile has nobody else to end it.
    if (machine.IsState<RoomSelectionState>() && !Occupation::Is(Doing::ChoosingRoom)) interrupted->Exit();
}

}  // namespace game
