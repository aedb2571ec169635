#pragma once
// The player plays. Meanwhile the features look after the house at each tick.

#include "game/house/states/State.h"

namespace game {

// What features do when the player begins to play; see StepList.
enum class GameBegins { Introduction };

// What they do at each tick, in this order. A step of the first group may end the tick.
enum class GameTickBegins { RestOfWelcome, CatsWaits, GiveawayCats, Events };
enum class GameTick { Chests, Introduction, FreeSpin };

class GameState : public State {
public:
    void Enter() override;
    void Execute() override;

    // Leaves out the rest of this tick, as an event does that wants the player's attention.
    static void EndTick();
};

}  // namespace game
