#pragma once
// Clears the view of the main camera: walls and trees that stand in its way go, and come back when they no longer do.
// What hides a cat is the matter of BeforeCat. It stands where the camera will be, so that nothing goes and comes back
// on its way. What is hidden comes back when it no longer stands before the camera itself, either.

#include "engine/content/ComponentTypes.h"
#include "engine/physics/Layer.h"
#include "game/house/camera/BeforeCat.h"

namespace game {

class HideWalls : public engine::Component {
public:
    // Walls and trees go that a ball of this radius touches, on its way so far towards what the camera sees.
    float sphereRadius = 3, projectionDistance = 8;

    // The view has changed: what is in the way now, such as a roof, is not to be seen for a moment.
    void LookAtOnce();

    void OnAfterFrame() override;

    BOOST_DESCRIBE_CLASS(HideWalls, (), (), (), ())

private:
    using Objects = std::vector<engine::Ref<engine::SceneObject>>;

    // From where it looks. Close to a cat, the camera comes so low that it would end up behind a wall on its way, too.
    const engine::SceneObject& Eye() const;
    void CheckWalls();
    // What the ball touches on some layers, of what is seen and what is hidden already.
    std::vector<engine::SceneObject*> InTheWay(const engine::SceneObject& eye, engine::LayerMask layers,
                                               const Objects& hidden, float radius, float length) const;
    // Whether the camera still has it before it, on its way from where it stood last.
    bool IsStillInTheWay(const engine::SceneObject& object) const;
    // Hides these, and brings back what else was hidden.
    void Hide(std::vector<engine::SceneObject*> objects, Objects& hidden) const;

    Objects hiddenWalls, hiddenTrees;
    float lastRadius = 0, lastDistance = 0;  // with which it looked when the camera stood still
    BeforeCat beforeCat{*this};
    bool treeCheckOnce = false;  // in this view of the whole house
    float wallCheckDelay = 0;
    float timeInRuredCam = 0;
};

}  // namespace game
