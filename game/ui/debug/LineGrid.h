#pragma once
// Lines in the world, a metre or more apart, for engineers who want to see how large things are.

#include "engine/core/SceneObject.h"
#include "engine/math/Vector.h"

namespace game {

class LineGrid : public engine::Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    int gridSizeX = 10, gridSizeY = 0, gridSizeZ = 10;  // how far it reaches; as many storeys as Y says, and one more
    float step = 1;                                     // between two lines
    engine::Vector3 start{0, 0, 0};

    BOOST_DESCRIBE_CLASS(LineGrid, (), (), (gridSizeX, gridSizeY, gridSizeZ, step, start), ())

private:
    // From a place, so far along the axis X, or along Z.
    void Draw(const engine::Vector3& from, float length, bool alongZ);

    engine::Ref<engine::SceneObject> lines;
};

}  // namespace game
