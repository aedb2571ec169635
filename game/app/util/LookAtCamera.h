#pragma once
// Shows its object's front to the main camera, such as that of a text in the house.

#include "engine/core/SceneObject.h"
#include "engine/staging/Camera.h"

namespace game {

class LookAtCamera : public engine::Component {
public:
    void OnFirstFrame() override;
    void OnFrame() override;

    BOOST_DESCRIBE_CLASS(LookAtCamera, (), (), (), ())

private:
    engine::Ref<engine::Camera> mainCamera;
};

}  // namespace game
