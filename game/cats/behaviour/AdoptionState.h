#pragma once

#include "game/house/states/State.h"

namespace game {

// The player meets a new cat. What other cats do meanwhile earns nothing. Afterwards he goes on with what he had begun
// himself, or plays.
class AdoptionState : public State {
public:
    explicit AdoptionState(std::shared_ptr<IState> interrupted) : interrupted(std::move(interrupted)) {}

    void Exit() override;

private:
    std::shared_ptr<IState> interrupted;
};

}  // namespace game
