#pragma once
// Shows the calendar once a day, as soon as nothing else goes on in the house, and waits until the player has seen to
// the day's reward.

#include "game/house/states/State.h"

namespace game {

class DailyRewardsState : public State {
public:
    void Enter() override;
    void Execute() override;
    void Exit() override;

    // The player has seen to it. Nothing happens while the house does something else, or the calendar is still to come.
    static void End();
};

}  // namespace game
