#pragma once
// Clears the view of the main camera: walls, trees and furniture that stand in its way go, and come back when they no
// longer do. It stands where the camera looks from.

#include "engine/content/ComponentTypes.h"
#include "engine/physics/Layer.h"

namespace game {

class FurnitureItem;

class HideWalls : public engine::Component {
public:
    // Walls and trees go that a ball of this radius touches, on its way so far towards what the camera sees.
    float sphereRadius = 3, projectionDistance = 8;

    void OnFrame() override;

    BOOST_DESCRIBE_CLASS(HideWalls, (), (), (), (HiddenWallNames))

private:
    using Objects = std::vector<engine::Ref<engine::SceneObject>>;

    void CheckWalls();
    void CheckFurniture();
    // What the ball touches on some layers, of what is seen and what is hidden already.
    std::vector<engine::SceneObject*> InTheWay(engine::LayerMask layers, const Objects& hidden, float radius,
                                               float length) const;
    // Hides these, and brings back what else was hidden.
    static void Hide(const std::vector<engine::SceneObject*>& objects, Objects& hidden);
    std::vector<std::string> HiddenWallNames() const;

    Objects hiddenWalls, hiddenTrees;
    std::vector<engine::Ref<FurnitureItem>> hiddenFurniture;
    bool treeCheckOnce = false;  // in this view of the whole house
    float wallCheckDelay = 0;
    float timeInRuredCam = 0;
};

}  // namespace game
