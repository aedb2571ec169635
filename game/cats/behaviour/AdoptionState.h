#pragma once

#include "game/house/states/State.h"

namespace game {

// The player meets a new cat. What other cats do meanwhile earns nothing.
class AdoptionState : public State {
public:
    void Exit() override;
};

}  // namespace game
