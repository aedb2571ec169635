#pragma once
// Turns its object as the main camera is turned, so that signs in the house are read without being tilted.

#include "engine/core/Component.h"
#include "engine/data/Fields.h"

namespace game {

class FaceScreen : public engine::Component {
public:
    void OnEnabled() override { OnAfterFrame(); }
    void OnAfterFrame() override;

    BOOST_DESCRIBE_CLASS(FaceScreen, (), (), (), ())
};

}  // namespace game
