#pragma once
// The red dot on the floor: with a ring while a finger leads it, and a tail behind it where it was a moment ago.

#include "engine/content/ComponentTypes.h"

namespace engine {
class ModelView;
}

namespace game {

class LaserDot : public engine::Component {
public:
    void SetHeld(bool to);

    void OnAfterFrame() override;

protected:
    engine::Ref<engine::SceneObject> ring, tail;  // of several bits, the first one next to the dot
    engine::Ref<engine::ModelView> spot;
    BOOST_DESCRIBE_CLASS(LaserDot, (), (), (ring, tail, spot), ())

private:
    std::vector<engine::Vector3> places;  // of the bits of its tail
};

}  // namespace game
