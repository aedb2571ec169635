#pragma once
// Shows its object's front to the main camera, such as that of a text in the house.

#include "engine/core/SceneObject.h"
#include "engine/staging/Camera.h"

namespace game {

class LookAtCamera : public engine::Component {
public:
    // Also what has just come: nobody sees it turned away.
    void OnEnabled() override { OnAfterFrame(); }
    void OnAfterFrame() override;

    BOOST_DESCRIBE_CLASS(LookAtCamera, (), (), (), ())

private:
    engine::Ref<engine::Camera> mainCamera;
};

}  // namespace game
