#pragma once
// What moves when the player looks elsewhere. Three things move apart: the target is at once where a viewpoint or a
// finger wants it; the camera trails it; and the one that hides walls stands where the camera will be. MasterCamera
// offers the same under its own name.

#include "engine/core/Action.h"
#include "engine/physics/Physics.h"
#include "engine/staging/Camera.h"
#include "game/house/camera/CameraFollow.h"
#include "game/house/camera/CameraNode.h"

namespace game {

class HideWalls;

class CameraRig {
public:
    engine::Camera* MainCam() const { return mainCam.Get(); }
    engine::SceneObject& CamFollowObject() const { return *camFollowObject; }
    // What lies under a finger.
    std::optional<engine::RayHit> Touched(const engine::Vector2& finger, engine::LayerMask layers,
                                          float length = 1000) const;

    void ForceCameraZoom(float fieldOfView);

protected:
    // --- To a viewpoint: the target comes first, then the camera at once or in half a second.

    void PlaceTarget(const CameraNode& node, bool hidesWallsAtOnce);
    void JumpTo(const CameraNode& node);
    void GlideTo(const CameraNode& node, engine::Action<> whenThere);
    // A room, as the player has turned and moved it. The next way to a room leads back there.
    void RememberRoomView();
    void ForgetRoomView() { roomView.reset(); }

    // --- By a finger that goes so many pixels, and turned as far as the viewpoint allows it

    void MoveTarget(const engine::Vector2& deltaTranslation, const CameraNode& node);
    void TurnTarget(float yaw, const CameraNode& node);

    engine::Ref<engine::SceneObject> camFollowObject;
    engine::Ref<engine::Camera> mainCam;
    engine::Ref<CameraFollow> cameraFollow;
    engine::Ref<HideWalls> hideWalls;
    BOOST_DESCRIBE_CLASS(CameraRig, (), (), (camFollowObject, mainCam, cameraFollow, hideWalls), ())

private:
    struct RoomView {
        engine::Vector3 position;
        engine::Quaternion turn;
    };
    void RestoreRoomView(const CameraNode& node);

    std::optional<RoomView> roomView;
};

}  // namespace game
