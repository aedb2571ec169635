#pragma once
// Lets fingers through where the picture of its object is nearly transparent.

#include "engine/core/Component.h"
#include "engine/data/Fields.h"

namespace game {

class AlphaButton : public engine::Component {
public:
    void OnFirstFrame() override;

protected:
    float alphaThreshold = 0.1f;

    BOOST_DESCRIBE_CLASS(AlphaButton, (), (), (alphaThreshold), ())
};

}  // namespace game
