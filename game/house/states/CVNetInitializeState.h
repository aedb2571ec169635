#pragma once
// The first thing that the house does when it has loaded, and whenever the player comes back: makes sure that the back
// end knows who plays, if it can be reached.

#include "game/app/save/UserOnDemand.h"
#include "game/house/states/State.h"

namespace game {

class CVNetInitializeState : public State, public UserOnDemand {
public:
    void Enter() override { runInit = true; }
    void Execute() override;
    void Exit() override;

    // Lets it wait until a feature is there. For a static value, as those of StepList.
    static bool WaitFor(std::function<bool()> ready);

private:
    void OnServerLoadComplete(bool success);

    bool runInit = false;
};

}  // namespace game
