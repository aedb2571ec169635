#pragma once
// How a cat rests on the floor: it sits, washes, lies about or sleeps.

#include "engine/core/Task.h"

namespace game {

class RuredController;

class CatRest {
public:
    explicit CatRest(RuredController& cat) : cat(cat) {}

    // Rests for a while, with its face to the player. Where it is in somebody's way or has no room, it walks on first,
    // unless furniture shuts it in.
    void Idle();
    // Stands still in one of the idle poses, 0 to 5; in the last it sleeps. From furniture it gets down first. Nothing
    // happens in the player's hand.
    void ForceIdle(int idlePose);
    void RestFacingPlayer(int idlePose);
    // Stands still and looks straight at the player, who comes to see it.
    void GreetPlayer();
    // Awake, from the next frame on.
    void ForceNonSleepingIdle();
    // It won't fall asleep for the next 5 seconds.
    void DelayIdleSleep();

private:
    // False when it can't.
    bool Begin(int idlePose);
    // Its face may be turned away from the player by so many degrees.
    engine::Task GetDownAndRest(float away);
    engine::Task TurnToPlayer(float away);
    engine::Task IdleInNextFrame();
    engine::Task StayAwake();

    RuredController& cat;
    bool canIdleSleep = true;
};

}  // namespace game
