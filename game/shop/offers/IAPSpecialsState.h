#pragma once

#include "game/house/states/State.h"

namespace game {

// Offers the XP doubler, once, to players who have come far enough, as soon as they have played.
class IAPSpecialsState : public State {
public:
    void Enter() override;
    void Exit() override;
};

}  // namespace game
