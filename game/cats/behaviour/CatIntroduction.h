#pragma once
// How a new cat shows itself to the player for the first time.

#include "game/cats/behaviour/OwnScene.h"

namespace game {

class RuredAdoptionIntro;

class CatIntroduction : public OwnScene {
public:
    explicit CatIntroduction(RuredController& cat);

    // `instant` leaves out the way there.
    void MoveToAdoptionIntro(RuredAdoptionIntro* intro, bool instant);
    // Its animation is over.
    void AdoptionIntroComplete();

private:
    void Perform() override;
};

}  // namespace game
