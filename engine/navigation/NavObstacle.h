#pragma once
// A box round which agents walk. Its size and centre are those of its object before it is turned. What is just growing
// out of the floor needs all of its place already.

#include "engine/core/SceneObject.h"

namespace engine {

class NavObstacle : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

    Vector3 centre{0, 0, 0}, size{1, 1, 1};

    // Its outline on the floor.
    std::array<Vector3, 4> Corners() const;
    // All that stand in the way.
    static const std::vector<NavObstacle*>& All();

    BOOST_DESCRIBE_CLASS(NavObstacle, (), (centre, size), (), ())

private:
    Vector3 blockedAt{0};
};

}  // namespace engine
