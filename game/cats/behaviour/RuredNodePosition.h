#pragma once

#include "engine/content/ComponentTypes.h"

namespace game {

// Carries what floats above a cat: follows a point of the cat softly, and stays upright.
class RuredNodePosition : public engine::Component {
public:
    void OnAfterFrame() override;

protected:
    engine::Ref<engine::SceneObject> followTarget;
    float lerpSpeed = 30;
    BOOST_DESCRIBE_CLASS(RuredNodePosition, (), (), (followTarget, lerpSpeed), ())

private:
    std::optional<engine::Vector3> position;  // in the world, where it was last
};

}  // namespace game
