#include "game/house/camera/CameraRig.h"

#include "engine/Engine.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Tweens.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/CVExtensions.h"
#include "game/house/camera/HideWalls.h"

namespace game {

using namespace engine;

namespace {

constexpr float secondsOfGlide = 0.5f;

// Where the main camera is, under the object that trails the target.
Vector3 CameraPlace(const CameraNode& node) {
    return {0, node.CameraHeight(), node.CameraDistance()};
}
// It looks back at that object, and down.
Vector3 CameraTurn(float angle) {
    return {angle, 180, 0};
}

// Its place, and how far before that object its line of sight meets the floor.
Vector4 Sight(const SceneObject& camera) {
    const Vector3 place = camera.LocalPosition(), ahead = camera.LocalRotation() * Vector3(0, 0, 1);
    return {place, place.z - place.y * ahead.z / ahead.y};
}
Vector4 SightFrom(const CameraNode& node) {
    const Vector3 place = CameraPlace(node);
    return {place, place.z - place.y / std::tan(glm::radians(node.CameraAngle()))};
}
void SetSight(SceneObject& camera, const Vector4& sight) {
    camera.SetLocalPosition(Vector3(sight));
    camera.SetLocalRotation(FromEuler(CameraTurn(glm::degrees(std::atan2(sight.y, sight.z - sight.w)))));
}

}  // namespace

std::optional<RayHit> CameraRig::Touched(const Vector2& finger, LayerMask layers, float length) const {
    return Physics::RayCast(RayThrough(*mainCam, finger), length, layers);
}

void CameraRig::ForceCameraZoom(float fieldOfView) {
    TweenTo(*mainCam, &Camera::fieldOfView, fieldOfView, 0.3f).InRealTime();
}

// --- To a viewpoint

void CameraRig::PlaceTarget(const CameraNode& node, bool hidesWallsAtOnce) {
    // A cat is seen from the side from which its room was seen.
    float yaw = node.InitialRotation();
    if (node.CameraType() == CameraNode::CameraNodeTypes::Rured)
        yaw = CVExtensions::ClampAngle(ToEuler(camFollowObject->Rotation()).y, -node.RotationLimit(),
                                       node.RotationLimit());
    Tweens::Stop(*camFollowObject);
    camFollowObject->SetPosition(node.CameraPosition().Position());
    camFollowObject->SetRotation(FromEuler({0, yaw, 0}));

    SceneObject& hider = hideWalls->Object();
    Tweens::Stop(hider);
    if (hidesWallsAtOnce)
        hider.SetLocalPosition(CameraPlace(node));
    else
        MoveLocalTo(hider, CameraPlace(node), secondsOfGlide);
    hider.SetLocalRotation(FromEuler(CameraTurn(node.CameraAngle())));
    hideWalls->sphereRadius = node.WallHideWidth();
    hideWalls->projectionDistance = node.WallHideDepth();
    hideWalls->LookAtOnce();
}

void CameraRig::JumpTo(const CameraNode& node) {
    SceneObject& camera = mainCam->Object();
    Tweens::Stop(*mainCam);
    Tweens::Stop(camera);
    cameraFollow->SnapToTarget();
    mainCam->fieldOfView = node.InitialZoom();
    camera.SetLocalPosition(CameraPlace(node));
    camera.SetLocalRotation(FromEuler(CameraTurn(node.CameraAngle())));
}

void CameraRig::GlideTo(const CameraNode& node, Action<> whenThere) {
    SceneObject& camera = mainCam->Object();
    Tweens::Stop(*mainCam);
    Tweens::Stop(camera);
    TweenTo(*mainCam, &Camera::fieldOfView, node.InitialZoom(), secondsOfGlide);
    // On the whole way, it looks at where it flies to or comes from. If it turned by itself, other rooms would pass.
    TweenTo(camera, &Sight, &SetSight, SightFrom(node), secondsOfGlide).Then(std::move(whenThere));
    if (node.CameraType() == CameraNode::CameraNodeTypes::Room && roomView) RestoreRoomView(node);
}

void CameraRig::RememberRoomView() {
    roomView = {camFollowObject->Position(), camFollowObject->Rotation()};
}

void CameraRig::RestoreRoomView(const CameraNode& node) {
    const Vector3 away = glm::abs(roomView->position - node.Object().Position());
    const Vector3 farthest = (node.Bounds().high - node.Bounds().low) / 2.f;
    if (glm::all(glm::lessThanEqual(away, farthest))) camFollowObject->SetPosition(roomView->position);
    camFollowObject->SetRotation(roomView->turn);
    roomView.reset();
}

// --- By a finger

void CameraRig::MoveTarget(const Vector2& deltaTranslation, const CameraNode& node) {
    if (node.PanSpeed() == Vector2(0)) return;
    const Vector2 part = deltaTranslation / Engine::Current().screen.Size() * node.PanSpeed() * 8.f;
    // The house goes with the finger, from whichever side it is seen.
    const Quaternion turn = FromEuler({0, ToEuler(camFollowObject->Rotation()).y, 0});
    const Vector3 place = camFollowObject->Position() + turn * Vector3(part.x, 0, part.y);
    camFollowObject->SetPosition(glm::clamp(place, node.Bounds().low, node.Bounds().high));
}

void CameraRig::TurnTarget(float yaw, const CameraNode& node) {
    Vector3 turn = ToEuler(camFollowObject->Rotation());
    turn.y = CVExtensions::ClampAngle(yaw, -node.RotationLimit(), node.RotationLimit());
    camFollowObject->SetRotation(FromEuler(turn));
}

}  // namespace game
