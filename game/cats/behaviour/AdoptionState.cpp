#include "game/cats/behaviour/AdoptionState.h"

#include "game/house/HouseController.h"
#include "game/house/states/GameState.h"

namespace game {

void AdoptionState::Exit() {
    house->StateMachine().ChangeState(std::make_shared<GameState>());
}

}  // namespace game
