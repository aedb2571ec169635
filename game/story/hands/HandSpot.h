#pragma once
// What a paw points at, as it lies on the screen: a rounded rectangle, measured from the middle of the screen in units
// of the interface, with y upwards.

#include "engine/math/Vector.h"

namespace engine {
class Box;
class SceneObject;
}  // namespace engine

namespace game {

struct HandSpot {
    engine::Vector2 middle{0, 0}, half{0, 0};
    float corner = 0;
    bool inWorld = false;     // a thing of the house, which has no edges that light could follow
    bool beyondEdge = false;  // of the screen

    // That of a part of the interface, on a canvas with so many pixels for each unit.
    static HandSpot Of(engine::Box& target, float scale);
    // That of a place in the house. False where it lies behind the camera.
    static bool FindInWorld(const engine::Vector3& place, float scale, HandSpot& spot);

    // How far a point lies from its edge, negative within. The point is measured from its middle.
    float DistanceTo(engine::Vector2 point) const;
    // Where its edge lies in a direction of length 1, from its middle.
    float EdgeTowards(engine::Vector2 direction) const;
    // What holds both.
    HandSpot With(const HandSpot& other) const;
};

}  // namespace game
