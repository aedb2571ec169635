#pragma once
// The paws with which steps of the story point at things. Steps inherit these and call them by their names.

#include "game/house/hud/HUDPanel.h"

namespace game {

class TutorialHand;

class MomentHands {
public:
    // Taps there again and again, from a moment on. None without such a place.
    static TutorialHand* PointAt(engine::Box* place, float pause = 1.5f);
    static TutorialHand* PointAt(HUDPanel::Buttons button);
    // The player may do other things meanwhile, so nothing grows dark.
    static TutorialHand* PointInPassing(HUDPanel::Buttons button);
    // The same in the house: on a thing, which it follows, or on a place.
    static TutorialHand* PointAtThing(engine::SceneObject& thing);
    static TutorialHand* PointAtPlace(const engine::Vector3& place);
    // At once.
    static void TakeAway(engine::Ref<TutorialHand>& hand);
    // Softly, all of them.
    static void RemoveHands();
};

}  // namespace game
