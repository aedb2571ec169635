#pragma once
// What both steps about treats share: the player has one to give, and the HUD's button for it is the only one to press.

#include "game/story/StoryMoment.h"
#include "game/story/hands/PawManager.h"

namespace game {

class Panel;
class RuredController;

class TreatLesson : public StoryMoment {
protected:
    // The treat goes to this cat only, or to any without one.
    void SetUpTreats(const std::string& targetCat);
    void PointAtTreatButton();
    // The inventory shows nothing but treats. Whether it does so already.
    static bool LockInventoryToTreats();
    // The cat eats: the HUD makes way.
    void OnTreatIsGiven();
    void RemoveHand();
    engine::Ref<TutorialHand> tutorialHand;

    BOOST_DESCRIBE_CLASS(TreatLesson, (StoryMoment), (), (), ())
};

}  // namespace game
