#pragma once
// How a cat celebrates a new level.

#include "game/cats/behaviour/OwnScene.h"

namespace game {

class RuredCelebration;

class CatCelebration : public OwnScene {
public:
    explicit CatCelebration(RuredController& cat);

    // Where the cat is, with its face to the player.
    void StartCelebration(bool forceRotation);
    // `instant` leaves out the way there.
    void MoveToCelebrate(RuredCelebration* celebration, bool instant);
    // Its animation is over.
    void CelebrateAnimCompleted();

private:
    void Perform() override;
    void CelebrationStarted();
};

}  // namespace game
