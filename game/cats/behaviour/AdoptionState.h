#pragma once

#include "game/house/states/State.h"

namespace game {

// The player meets a new cat. What other cats do meanwhile earns nothing. Afterwards the house goes on with what it did
// before: there may be more in the ledger.
class AdoptionState : public State {
public:
    explicit AdoptionState(std::shared_ptr<IState> interrupted) : interrupted(std::move(interrupted)) {}

    void Exit() override;

private:
    std::shared_ptr<IState> interrupted;
};

}  // namespace game
