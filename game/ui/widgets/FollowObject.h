#pragma once
// Trails behind another object, at a distance and with a turn of its own.

#include "engine/content/References.h"

namespace game {

class FollowObject : public engine::Component {
public:
    void OnFirstFrame() override { rotationAsQuaternion = engine::FromEuler(initialRotation); }
    void OnAfterFrame() override;

protected:
    engine::Ref<engine::SceneObject> target;
    engine::Vector3 offset{0, 7.5f, 0};
    engine::Vector3 initialRotation{0, 0, 0};
    float lerpSpeed = 20;  // how much of the way that is left it goes in a second
    bool ignoreTimeScale = false;

    BOOST_DESCRIBE_CLASS(FollowObject, (), (), (target, offset, initialRotation, lerpSpeed, ignoreTimeScale), ())

private:
    engine::Quaternion rotationAsQuaternion{1, 0, 0, 0};
};

}  // namespace game
