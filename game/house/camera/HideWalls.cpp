/*
 * Clears the view by switching off walls, pillars and trees that a ball, cast from the eye along
 * its line of sight, would touch. OnAfterFrame sets the pace, CheckWalls and InTheWay gather what
 * is in the way now, and Hide compares that with the list of the last check, brings back the rest
 * and stores the new list. Walls and trees have lists of their own, so that a check of one doesn't
 * bring back the other.
 */
#include "game/house/camera/HideWalls.h"

#include "engine/core/Contains.h"
#include "engine/core/Present.h"
#include "engine/core/Time.h"
#include "engine/physics/Physics.h"
#include "game/app/util/General.h"
#include "game/app/util/Names.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/BackWall.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/camera/RoomHaze.h"

namespace game {

using namespace engine;
using CameraNodeTypes = CameraNode::CameraNodeTypes;

namespace {

constexpr float secondsBetweenChecks = 0.1f;
constexpr float secondsToReachCat = 0.3f;
constexpr float aroundCat = 2;  // what is seen of a room beside a cat

// The back wall of the room that the player looks at.
bool IsBackdrop(const SceneObject& wall) {
    const BackWall* back = wall.Get<BackWall>();
    const HouseController* house = HouseController::Instance();
    return back && house && house->CurrentRoom() && back->CurrentRoom() == house->CurrentRoom();
}

// Whether some of it stands between them, and not all of it beside or behind them. The roof is a very thick wall.
bool Separates(const SceneObject& wall, const Vector3& one, const Vector3& other) {
    const Solid shape = wall.Get<Collider>()->Shape();
    // How far both points lie from the middle of the wall, along its thickness. With half a
    // thickness of 0.1, points at -3 and 4 are separated; points at 1 and 4 are both on one side,
    // and the wall may stay.
    const float from = glm::dot(one - shape.center, shape.turn[2]), to = glm::dot(other - shape.center, shape.turn[2]);
    return std::min(from, to) < shape.half.z && std::max(from, to) > -shape.half.z;
}

// Parts of a roof that is off are in nobody's way. They come back with it, and not one after the other.
bool IsOffWithAll(const SceneObject& part) {
    return part.Parent() && !part.Parent()->ActiveInHierarchy();
}

}  // namespace

void HideWalls::LookAtOnce() {
    // The wait counts as over, so the next OnAfterFrame checks.
    wallCheckDelay = secondsBetweenChecks;
}

const SceneObject& HideWalls::Eye() const {
    const MasterCamera& camera = *MasterCamera::Instance();
    return camera.ShowsCat() ? camera.MainCam()->Object() : Object();
}

void HideWalls::OnAfterFrame() {
    const MasterCamera* camera = MasterCamera::Instance();
    if (!camera || !camera->CameraNode()) return;
    const CameraNodeTypes view = camera->CurrentCamType();
    timeInRuredCam = view == CameraNodeTypes::Rured ? timeInRuredCam + Time::Delta() : 0;
    // The frame that completes the wait doesn't check yet. At 0.05 seconds a frame, two frames add
    // up and the third one checks.
    if (wallCheckDelay < secondsBetweenChecks) {
        wallCheckDelay += Time::Delta();
        return;
    }
    wallCheckDelay = 0;
    CheckWalls();
    beforeCat.Look(Object().Position(), camera->CurrentRuredCamRured());
    const bool isPan = view == CameraNodeTypes::Pan;
    // In the whole house, trees are checked once on arrival, and after that only as long as one is
    // still hidden and may have to come back.
    if (isPan && std::exchange(treeCheckOnce, true) && hiddenTrees.empty()) return;
    treeCheckOnce = isPan;
    // On its way down to a cat, the camera would fly into one that it finds only then.
    const SceneObject& eye = camera->Moving() ? Object() : Eye();
    Hide(InTheWay(eye, {"Tree", "TreeDress"}, hiddenTrees, sphereRadius, projectionDistance), hiddenTrees);
}

void HideWalls::CheckWalls() {
    const MasterCamera& camera = *MasterCamera::Instance();
    float radius = sphereRadius, length = projectionDistance;
    const RuredController* cat = camera.CurrentRuredCamRured();
    if (camera.ShowsCat()) {
        // Until then, hiddenWalls stays as the view before left it.
        if (timeInRuredCam < secondsToReachCat) return;
        radius = aroundCat;
        // The way ends just short of the cat: at a distance of 5 it is 4.8 long.
        if (cat) length = glm::distance(Eye().Position(), cat->Object().Position()) - 0.2f;
    }
    // Kept for IsStillInTheWay, which during a flight measures with the reach of the view that the
    // camera is leaving.
    if (!camera.Moving()) {
        lastRadius = radius;
        lastDistance = length;
    }
    // With the whole house in view this stays empty, so Hide brings back each wall that the camera
    // itself has passed.
    std::vector<SceneObject*> walls;
    if (!camera.ShowsHouse()) {
        walls = InTheWay(Eye(), Utils::LayerMasks::Wall, hiddenWalls, radius, length);
        std::erase_if(walls, [&](const SceneObject* wall) {
            return IsBackdrop(*wall) || (cat && !Separates(*wall, Eye().Position(), cat->Object().Position()));
        });
        // Added after the sorting out above, so pillars go even if they don't stand between the
        // camera and the cat.
        if (!Utils::General::IsPlacingItem())
            for (SceneObject* pillar : InTheWay(Eye(), "Pillars", hiddenWalls, radius, length)) walls.push_back(pillar);
    }
    Hide(walls, hiddenWalls);
}

std::vector<SceneObject*> HideWalls::InTheWay(const SceneObject& eye, LayerMask layers, const Objects& hidden,
                                              float radius, float length) const {
    const Ray ray(eye.Position(), eye.Rotation() * Vector3(0, 0, 1));
    std::vector<SceneObject*> objects;
    for (const RayHit& hit : Physics::SphereCastAll(ray, radius, length, layers))
        objects.push_back(&hit.collider->Object());
    // What is hidden is measured by its shape against the same ray. One that has been switched on
    // elsewhere is left to the cast, and the layer is asked because walls and pillars share a
    // list.
    for (SceneObject* object : Present(hidden)) {
        if (IsOffWithAll(*object)) continue;
        const Collider* collider = object->Get<Collider>();
        if (!object->ActiveSelf() && layers.Has(collider->GetLayer()) && collider->Shape().Meets(ray, length, radius))
            objects.push_back(object);
    }
    return objects;
}

bool HideWalls::IsStillInTheWay(const SceneObject& object) const {
    const MasterCamera& camera = *MasterCamera::Instance();
    // Close to a cat, the camera itself has judged.
    if (camera.ShowsCat() || IsBackdrop(object) || IsOffWithAll(object)) return false;
    const SceneObject& eye = camera.MainCam()->Object();
    const Ray ray(eye.Position(), eye.Rotation() * Vector3(0, 0, 1));
    return object.Get<Collider>()->Shape().Meets(ray, lastDistance, lastRadius).has_value();
}

void HideWalls::Hide(std::vector<SceneObject*> objects, Objects& hidden) const {
    // Bringing back comes before hiding. What is in both lists is skipped, so it doesn't flash up
    // in between.
    for (SceneObject* before : Present(hidden)) {
        if (Contains(objects, before)) continue;
        if (IsStillInTheWay(*before)) {
            // It joins the new list, or nobody would remember to bring it back later.
            objects.push_back(before);
            continue;
        }
        before->SetActive(true);
        if (RoomHaze* haze = Object().Get<RoomHaze>()) haze->LookForNewThings();
    }
    for (SceneObject* object : objects) object->SetActive(false);
    hidden.assign(objects.begin(), objects.end());
}

REGISTER_COMPONENT(HideWalls)

}  // namespace game
