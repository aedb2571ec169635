#pragma once

#include "game/events/challenge/RuredAdventuresState.h"

namespace game {

// There is no challenge. Asks the back end for the next one.
class IdleRuredAdventuresState : public RuredAdventuresState {
public:
    void Enter() override;
    void Execute() override;
    void Exit() override;

private:
    void CheckForEvents();

    LastCheck lastServerCheck;
};

}  // namespace game
