#include "game/house/states/GameState.h"

#include "engine/core/PerRun.h"
#include "game/app/util/General.h"
#include "game/app/util/StepList.h"
#include "game/house/HouseController.h"
#include "game/house/states/StateChain.h"

namespace game {

namespace {

const bool gameStateJoined = StateChain::Join<GameState>(HouseState::Game);

// The introduction has a machine of its own, which works while the player plays.
const bool introductionJoined = StepList<GameTick>::Join(GameTick::Introduction, [] {
    if (const HouseController* house = HouseController::Instance(); house && house->ftuStateMachine)
        house->ftuStateMachine->Update();
});

engine::PerRun<bool> tickEnded;

}  // namespace

void GameState::Enter() {
    house->ftuStateMachine = std::make_unique<StateMachine>();
    StepList<GameBegins>::Run();
}

void GameState::Execute() {
    // After a call, the house is here again, and the player still does what he did.
    if (Utils::General::IsPlacingItem() || Utils::General::IsSelectingRoom()) return;
    *tickEnded = false;
    StepList<GameTickBegins>::Run();
    if (!*tickEnded) StepList<GameTick>::Run();
}

void GameState::EndTick() {
    *tickEnded = true;
}

}  // namespace game
