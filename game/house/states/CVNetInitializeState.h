#pragma once
// The first thing that the house does when it has loaded, and whenever the player comes back: makes sure that the back
// end knows who plays, if it can be reached, and waits a moment for what another device has saved there.

#include "game/app/save/UserOnDemand.h"
#include "game/house/states/State.h"

namespace game {

class CVNetInitializeState : public State, public UserOnDemand {
public:
    void Enter() override;
    void Execute() override;
    void Exit() override;

private:
    void OnServerLoadComplete(bool success);

    bool runInit = false;
    double patientUntil = 0;  // on the clock of Time::Real
};

}  // namespace game
