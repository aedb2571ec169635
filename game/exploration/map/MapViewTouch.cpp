/*
 * Listens for taps from its first frame until it is destroyed, and turns each into a bounded shift
 * of the target.
 */
#include "game/exploration/map/MapViewTouch.h"

#include "engine/input/gestures/Gestures.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(MapViewTouch)

void MapViewTouch::OnFirstFrame() {
    tap.onRecognized.Add(this, &MapViewTouch::OnTap);
    Gestures::Add(tap);
}

void MapViewTouch::OnDestroyed() {
    Gestures::Remove(tap);
}

Vector2 MapViewTouch::Reach() const {
    const Vector2 content = Object().Get<Box>()->Size() * Object().LocalScale().x;
    return glm::max((content - Object().Parent()->Get<Box>()->Size()) / 2.f, Vector2(0));
}

void MapViewTouch::OnTap() {
    if (LockGestures || !Live()) return;
    const Vector2 window = Object().Parent()->Get<Box>()->Size(), reach = Reach();
    // If the map reaches 200 beyond the window, a first tap 250 right of the middle gives -200,
    // not -250.
    targetPosition = glm::clamp(targetPosition - (tap.Focus() - window / 2.f), -reach, reach);
}

}  // namespace game
