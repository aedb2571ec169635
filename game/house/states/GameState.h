#pragma once
// The player plays. Meanwhile the features look after the house at each tick.

#include "game/house/states/State.h"

namespace game {

// What features do when the player begins to play; see StepList.
enum class GameBegins { Introduction };

// What they do at each tick, in this order. One of the first group may leave out the second.
enum class GameTickBegins { RestOfWelcome, CatsWaits, GiveawayCats, Events };
enum class GameTick { Chests, Introduction, FreeSpin };

class GameState : public State {
public:
    void Enter() override;
    void Execute() override;

    // Leaves out the steps of GameTick, as an event does that wants the player's attention. Those of GameTickBegins
    // still run.
    static void EndTick();
};

}  // namespace game
