#pragma once

#include "game/house/states/State.h"

namespace game {

// Offers a special cat when the player comes to the house, if it is time for that, and waits for the answer.
class SpecialOfferState : public State {
public:
    void Execute() override;
    void Exit() override;

    // The house goes on, if this is what it waits for.
    static void End();

private:
    bool hasOffered = false;
};

}  // namespace game
