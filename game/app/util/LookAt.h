#pragma once
// Keeps an object turned towards another one.

#include "engine/content/References.h"
#include "engine/core/SceneObject.h"

namespace game {

class LookAt : public engine::Component {
public:
    // The degrees by which an object is turned that looks along a direction.
    static engine::Vector3 DegreesTowards(const engine::Vector3& direction);

    void OnAfterFrame() override;

protected:
    engine::Ref<engine::SceneObject> target;
    engine::Vector3 offset{0};  // degrees that are added

    BOOST_DESCRIBE_CLASS(LookAt, (), (target, offset), (), ())
};

}  // namespace game
