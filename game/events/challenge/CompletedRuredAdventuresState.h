#pragma once

#include "game/events/challenge/RuredAdventuresState.h"

namespace game {

// A challenge is over. Hands out its present, and goes on when the player has seen what was in it.
class CompletedRuredAdventuresState : public RuredAdventuresState {
public:
    void Execute() override;
    void Exit() override;
    bool HasNews() const override;
    void TellNews() override;

private:
    bool rewardPresented = false;
};

}  // namespace game
