#pragma once

#include "game/events/challenge/RuredAdventuresState.h"

namespace game {

// A challenge is on. Looks out for its end, and keeps the ranking up to date.
class RunningRuredAdventuresState : public RuredAdventuresState {
public:
    void Enter() override;
    void Execute() override;
    void Exit() override;

private:
    void CheckLeaderboard();

    LastCheck lastLeaderboardUpdate;
};

}  // namespace game
