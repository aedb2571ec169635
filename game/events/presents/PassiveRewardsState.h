#pragma once
// The player comes back: the house first shows what its cats have saved up, and waits until all is collected.

#include "game/house/states/State.h"

namespace game {

class PassiveRewardsState : public State {
public:
    void Enter() override;
    void Execute() override;
    void Exit() override;
};

}  // namespace game
