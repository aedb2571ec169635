#pragma once

#include "game/house/states/State.h"

namespace game {

// Looks for special cats on offer when the player comes to the house. Their signs come at once, and the offer itself
// once he has played.
class SpecialOfferState : public State {
public:
    void Execute() override;
    void Exit() override;
};

}  // namespace game
