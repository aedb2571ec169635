#pragma once
// Shows that a treat still works, by light and rings on the floor, also below a cat that lies on a sofa or is carried.
// It tells the player something, so it isn't there for photos.

#include "engine/content/ComponentTypes.h"

namespace game {

class TreatAura : public engine::Component {
public:
    void OnAfterFrame() override;

    BOOST_DESCRIBE_CLASS(TreatAura, (), (), (), ())
};

}  // namespace game
