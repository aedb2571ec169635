#pragma once

#include "game/house/states/State.h"

namespace game {

// The player meets a new cat. What other cats do meanwhile earns nothing. Afterwards he plays, so that no offer follows
// behind a cat from the calendar. Only what he had begun himself goes on, and a ledger that was half given.
class AdoptionState : public State {
public:
    explicit AdoptionState(std::shared_ptr<IState> interrupted) : interrupted(std::move(interrupted)) {}

    void Exit() override;

private:
    std::shared_ptr<IState> interrupted;
};

}  // namespace game
