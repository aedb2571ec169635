#pragma once
// Keeps an object from turning, whatever turns it or its parents.

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace game {

class ForceRotation : public engine::Component {
public:
    void OnAfterFrame() override;

protected:
    engine::Vector3 forcedRotation{0, 0, 0};
    bool local = true;  // in its parent, or else in the world

    BOOST_DESCRIBE_CLASS(ForceRotation, (), (), (forcedRotation, local), ())
};

}  // namespace game
