#pragma once
// Lets the soft shadow of something that is lifted or jumps lie on the ground below, not in the air.

#include "engine/content/ComponentTypes.h"
#include "engine/physics/Layer.h"
#include "engine/staging/ModelView.h"

namespace game {

class ShadowClipper : public engine::Component {
public:
    void OnAfterFrame() override;

protected:
    engine::Ref<engine::ModelView> shadowProjector;  // whose shadow it is; without one, nothing happens
    engine::LayerMask ignoredLayers{"Rured"};        // that shadows don't fall on
    BOOST_DESCRIBE_CLASS(ShadowClipper, (), (), (shadowProjector, ignoredLayers), (dist))

private:
    float dist = 0;  // to the ground
};

}  // namespace game
