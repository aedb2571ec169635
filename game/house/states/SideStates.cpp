/*
 * Ending a side state hands the house to a newly made GameState.
 */
#include "game/house/states/SideStates.h"

#include "game/house/HouseController.h"
#include "game/house/states/GameState.h"

namespace game {

void SideState::Exit() {
    house->StateMachine().ChangeState(std::make_shared<GameState>());
}

}  // namespace game
