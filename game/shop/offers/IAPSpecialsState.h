#pragma once

#include "game/house/states/State.h"

namespace game {

// Offers the XP doubler, once, to players who have come far enough.
class IAPSpecialsState : public State {
public:
    void Enter() override;
    void Execute() override;
    void Exit() override;

private:
    bool hasOffered = false;
};

}  // namespace game
