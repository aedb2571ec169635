#pragma once
// Lets its object trail another one smoothly: the player sees the house from there.

#include "engine/content/ComponentTypes.h"

namespace game {

class CameraFollow : public engine::Component {
public:
    static constexpr float standardFollow = 10, slowFollow = 5;

    void SetStandardFollow() { followSpeed = standardFollow; }
    void SetSlowFollow() { followSpeed = slowFollow; }
    void SnapToTarget();

    void OnAfterFrame() override;

protected:
    engine::Ref<engine::SceneObject> followTarget;
    float followSpeed = standardFollow;  // which part of the way it makes in a second, if it went on like that
    BOOST_DESCRIBE_CLASS(CameraFollow, (), (), (followTarget, followSpeed), ())
};

}  // namespace game
