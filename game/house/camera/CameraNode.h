#pragma once
// A viewpoint: where the camera looks, from how far, and how the player may move it there.

#include "engine/content/ComponentTypes.h"
#include "engine/draw/stage/Bounds.h"

namespace engine {
class BoxCollider;
}

namespace game {

class CameraNode : public engine::Component {
public:
    // The whole house, one room, one room while it is furnished, one cat.
    enum class CameraNodeTypes { Pan, Room, Placement, Rured };
    BOOST_DESCRIBE_NESTED_ENUM(CameraNodeTypes, Pan, Room, Placement, Rured)

    CameraNodeTypes CameraType() const { return cameraType; }
    // The point to look at; unless content names another object, this one.
    engine::SceneObject& CameraPosition() const { return cameraPosition ? *cameraPosition : Object(); }
    // Looks so far below the point that content names, so that what stands there is seen further up.
    void LookLower(float by);

    // --- Where the camera is, seen from that point

    float CameraAngle() const { return cameraAngle; }
    float CameraHeight() const { return cameraHeight; }
    float CameraDistance() const { return cameraDistance; }
    float InitialRotation() const { return initialRotation; }
    float InitialZoom() const { return initialZoom; }

    // --- What the player may do

    float RotationLimit() const { return rotationLimit; }
    float RotationSpeed() const { return rotationSpeed; }
    float ZoomMin() const { return zoomMin; }
    float ZoomMax() const { return zoomMax; }
    float ZoomSpeed() const { return zoomSpeed; }
    engine::Vector2 PanSpeed() const { return panSpeed; }
    // In which the point to look at stays.
    const engine::Bounds& Bounds() const { return panBounds; }

    // --- Which walls get out of the way: those that a ball of this radius touches on its way so far

    float WallHideDepth() const { return wallHideDepth; }
    float WallHideWidth() const { return wallHideWidth; }

    void OnCreated() override;

protected:
    CameraNodeTypes cameraType = CameraNodeTypes::Pan;
    engine::Ref<engine::SceneObject> cameraPosition;
    float cameraAngle = 0, cameraHeight = 0, cameraDistance = 0;  // the angle looks down
    float rotationLimit = 60, initialRotation = 0;                // in degrees to either side
    float rotationSpeed = 1;                                      // degrees for each degree that the fingers turn
    float zoomMin = 10, zoomMax = 30, initialZoom = 20;           // fields of view
    float zoomSpeed = 2;                                          // degrees for each centimetre of a pinch
    engine::Vector2 panSpeed{0, 0};                               // 0: the player can't move it
    float wallHideDepth = 8, wallHideWidth = 3;
    engine::Ref<engine::BoxCollider> panBoundsCollider;  // shows the bounds in content, and goes when they are read
    BOOST_DESCRIBE_CLASS(CameraNode, (), (),
                         (cameraType, cameraPosition, cameraAngle, cameraHeight, cameraDistance, rotationLimit,
                          initialRotation, rotationSpeed, zoomMin, zoomMax, initialZoom, zoomSpeed, panSpeed,
                          wallHideDepth, wallHideWidth, panBoundsCollider),
                         ())

private:
    engine::Vector3 usualCameraPosition{0, 0, 0};  // from this object
    engine::Bounds panBounds{.low = {0, 0, 0}, .high = {0, 0, 0}};
};

}  // namespace game
