/*
 * Puts one cat at a time on a stage, and keeps a camera on it. ConfigureRoom clears the stage,
 * makes sure that the cat is in the collection, loads its model and chooses the viewpoint; the
 * other methods work on the ruredController that it leaves behind, and mostly do nothing without
 * one. Each frame then stops the cat from walking off, follows the viewpoint and adjusts the angle
 * of view, and the tail is corrected after the frame.
 */
#include "game/cats/adoption/NewCatRoom.h"

#include "engine/content/Templates.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/navigation/NavAgent.h"
#include "engine/staging/Camera.h"
#include "engine/staging/ModelView.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/appearance/CatModels.h"
#include "game/cats/behaviour/CatScenes.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/CameraNode.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(NewCatRoom)

void NewCatRoom::OnCreated() {
    *instance = this;
    // Kept before FrameCat changes the field, since this is the view that it returns to after an
    // entrance.
    if (newCatCamera) usualView = newCatCamera->fieldOfView;
}

void NewCatRoom::ConfigureRoom(const CatRecord& kitty, bool focusCamera) {
    ClearRoom();
    if (!kitty) return;
    // A cat that is already in the collection, such as one that reaches a new level, isn't added
    // twice.
    if (!PlayerKitties::Instance()->ContainsRuredId(kitty->catId)) {
        kitty->owned = true;
        PlayerKitties::Instance()->AddToCatCollection(kitty);
    }
    RoomManager& room = *newCatRoomManager;
    room.Object().SetActive(true);
    SceneObject* model = CatModels::LoadRured(kitty);
    // Without a model the stage stays empty, but the cat already belongs to the player.
    if (!model) return;
    HouseCats::AddCat(model, &room, kitty);
    ruredController = model->Get<RuredController>();
    PutIntoTheMiddle();
    if (MasterCamera* camera = MasterCamera::Instance(); camera && focusCamera) {
        camera->ignoreNextShowCatMenu = true;
        camera->EnterRoomCam(&room, instantly);
        camera->EnterRuredCam(ruredController.Get(), instantly, true);
        camera->SetCamNode(Templates::Make("cat/FrontRow", &ruredController->Object()).Get<CameraNode>(), true);
        ShowConfetti(true);
    }
    // Runs without focusCamera too, so that the room's own camera follows the cat in either case.
    SetCamNode(ruredController->CameraNodeRef());
}

void NewCatRoom::PutIntoTheMiddle() {
    const RoomManager& room = *newCatRoomManager;
    const Vector3 middle = room.Centre();
    // Looks for walkable ground within 1 of the centre; where there is none, the cat goes to the
    // centre itself.
    ruredController->NavMeshAgent()->Warp(SampleNavigation(middle, 1, room.NavMeshMask()).value_or(middle));
}

void NewCatRoom::ClearRoom() {
    if (!ruredController) return;
    // The cat has to leave the room's list while it still exists; after that its object can be
    // destroyed.
    newCatRoomManager->RoomKitties()->LeaveRoom(*ruredController);
    ruredController->Object().Destroy();
    ruredController = nullptr;
    ShowConfetti(false);
}

void NewCatRoom::ResetRuredPosition() {
    if (!ruredController) return;
    PutIntoTheMiddle();
    FaceTheCamera();
}

void NewCatRoom::FaceTheCamera() {
    ruredController->Rest().ForceIdle(0);
    const Vector3 way = newCatCamera->Object().Position() - ruredController->Object().Position();
    // Only the yaw is used, so the cat stays upright although the camera stands higher or lower.
    ruredController->Object().SetRotation(FromEuler({0, YawAlong(way), 0}));
}

void NewCatRoom::ShowAdoptionIntroAnim() {
    if (!ruredController) return;
    FaceTheCamera();
    const SceneObject& cat = ruredController->Object();
    SceneObject& place = Templates::Make("cat/AdoptionIntro");
    // The height comes from the floor and not from the cat, which only gives the place and the
    // direction.
    place.SetPosition({cat.Position().x, newCatRoomManager->GroundHeight(true), cat.Position().z});
    place.SetRotation(cat.Rotation());
    ruredController->Introduction().MoveToAdoptionIntro(place.Get<RuredAdoptionIntro>(), true);
}

void NewCatRoom::ShowConfetti(bool show) {
    if (confetti) confetti->SetActive(show);
}

void NewCatRoom::SetCamNode(CameraNode* to) {
    node = to;
    // The node is kept in any case, and null stops the following in OnFrame. Only a viewpoint that
    // hangs below a cat moves the camera at once, without waiting for a frame in which it is
    // active.
    if (!to || !to->Object().GetInParents<RuredController>(true)) return;
    newCatCamera->Object().SetPosition(to->CameraPosition().Position() + offset);
}

void NewCatRoom::OnFrame() {
    using enum RuredController::CurrentActions;
    // There is no way to walk: it looks about, washes and looks at the player again.
    const bool leaves = ruredController && (ruredController->CurrentAction() == WalkingToRandom ||
                                            ruredController->CurrentAction() == WalkingToProp);
    if (leaves) {
        ResetRuredPosition();
        // Comes second, because ResetRuredPosition forces idle 0 through FaceTheCamera and would
        // replace this choice.
        ruredController->Rest().ForceIdle(Random::Between(0, 4));
    }
    if (!node || !newCatCamera || !newCatCamera->Object().ActiveInHierarchy()) return;
    newCatCamera->Object().SetPosition(node->CameraPosition().Position() + offset);
    FrameCat();
}

void NewCatRoom::FrameCat() {
    constexpr float pace = 2.5f;
    const bool enters =
        ruredController && ruredController->CurrentAction() == RuredController::CurrentActions::AdoptionIntro;
    float& view = newCatCamera->fieldOfView;
    // Covers a share of the remaining way: 10 degrees off and a frame of 0.02 seconds give a step
    // of 10 * 0.05, half a degree. The limit of 1 keeps frames longer than 0.4 seconds from
    // overshooting.
    view += ((enters ? viewOfEntrance : usualView) - view) * std::min(1.f, pace * Time::Delta());
}

void NewCatRoom::OnAfterFrame() {
    if (ruredController) HoldTailAside();
}

void NewCatRoom::HoldTailAside() const {
    constexpr float farthest = 65, upright = 50;  // in degrees
    ModelView* body = ruredController->Object().GetInChildren<ModelView>(true);
    if (!body || !body->Shown()) return;
    JointPose *root = body->FindJoint("Tail0"), *tail = body->FindJoint("Tail1");
    if (!root || !tail) return;
    // The more the tail stands up, the further its root leans: 25 degrees give half of 65, so
    // 32.5. From 50 on it stays at 65, and a negative turn gives 0.
    root->turn.z = farthest * std::clamp(tail->turn.x / upright, 0.f, 1.f);
    body->OnAnimated();
}

}  // namespace game
