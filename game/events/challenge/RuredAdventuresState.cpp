#include "game/events/challenge/RuredAdventuresState.h"

#include "game/house/HouseController.h"
#include "game/house/states/GameState.h"

namespace game {

bool RuredAdventuresState::IsHouseIdle() {
    HouseController* house = HouseController::Instance();
    return !house || (house->StateMachine().IsState<GameState>() && !house->IsProcessing(false));
}

void RuredAdventuresState::Check(Call call, LastCheck& last, std::string_view report) {
    if (!Manager().ServerQuery(call)) return;
    last = engine::Time::Uptime();
    RuredAdventuresManager::Log(report);
}

}  // namespace game
