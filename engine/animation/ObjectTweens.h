#pragma once
// The tweens of a scene object's place.

#include "engine/animation/Tween.h"
#include "engine/animation/Wobble.h"
#include "engine/core/SceneObject.h"

namespace engine {

// In the world.
inline Tween MoveTo(SceneObject& object, const Vector3& position, float seconds) {
    return TweenTo(object, &SceneObject::Position, &SceneObject::SetPosition, position, seconds);
}

// --- Relative to its parent

inline Tween MoveLocalTo(SceneObject& object, const Vector3& position, float seconds) {
    return TweenTo(object, &SceneObject::LocalPosition, &SceneObject::SetLocalPosition, position, seconds);
}

// The shortest way to a rotation, which is given in degrees.
inline Tween RotateTo(SceneObject& object, const Vector3& degrees, float seconds) {
    return TweenTo(object, &SceneObject::LocalRotation, &SceneObject::SetLocalRotation, FromEuler(degrees), seconds);
}

// All the way round if need be: {0, 720, 0} turns it twice.
inline Tween RotateBy(SceneObject& object, const Vector3& degrees, float seconds) {
    auto turned = [degrees](float part) { return degrees * part; };
    return TweenAway(object, &SceneObject::LocalRotation, &SceneObject::SetLocalRotation, turned, seconds)
        .Ease(Ease::OutQuad);
}

inline Tween ScaleTo(SceneObject& object, const Vector3& scale, float seconds) {
    return TweenTo(object, &SceneObject::LocalScale, &SceneObject::SetLocalScale, scale, seconds);
}
inline Tween ScaleTo(SceneObject& object, float scale, float seconds) {
    return ScaleTo(object, Vector3(scale), seconds);
}

// --- There and back again

// `swings` are to one side or the other in a second.
inline Tween PunchScale(SceneObject& object, const Vector3& by, float seconds, int swings = 10, float elasticity = 1) {
    return TweenAway(object, &SceneObject::LocalScale, &SceneObject::SetLocalScale,
                     Punch(by, seconds, swings, elasticity), seconds);
}
inline Tween PunchRotation(SceneObject& object, const Vector3& degrees, float seconds, int swings = 10,
                           float elasticity = 1) {
    return TweenAway(object, &SceneObject::LocalRotation, &SceneObject::SetLocalRotation,
                     Punch(degrees, seconds, swings, elasticity), seconds);
}
inline Tween ShakePosition(SceneObject& object, const Vector3& strength, float seconds, int swings = 10,
                           float randomness = 90, bool wholeSteps = false) {
    return TweenAway(object, &SceneObject::LocalPosition, &SceneObject::SetLocalPosition,
                     Shake(strength, seconds, swings, randomness, wholeSteps), seconds);
}

}  // namespace engine
