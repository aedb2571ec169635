/*
 * Turns a tap into a change of view or an answer from what was touched. Tap picks a handler by the
 * view the camera is in, and the handler says whether the finger met something: a hit goes to
 * LastTap, and a miss that changed the view goes to HouseSign as a way out. A cat met in a room is
 * also noted in onCat. If it is tapped again while the camera flies, wantsMenu is set, and
 * MasterCamera takes that up when the flight ends.
 */
#include "game/house/camera/CameraTaps.h"

#include "engine/interface/LastTap.h"
#include "game/app/util/General.h"
#include "game/app/util/Names.h"
#include "game/app/util/Nudge.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/app/util/TooEarly.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/camera/TreeTaps.h"
#include "game/house/finds/Suitcase.h"
#include "game/house/signs/HouseSigns.h"

namespace game {

using namespace engine;

void CameraTaps::Tap(const Vector2& finger) {
    using CameraNodeTypes = CameraNode::CameraNodeTypes;
    // Read before the handlers run, because they may switch the view themselves.
    const CameraNodeTypes view = camera.CurrentCamType();
    const bool met = view == CameraNodeTypes::Pan     ? TapHouse(finger)
                     : view == CameraNodeTypes::Room  ? TapRoom(finger)
                     : view == CameraNodeTypes::Rured ? TapCat(finger)
                                                      : false;
    if (met) return LastTap::Current().Note(finger);
    if (camera.CurrentCamType() != view) HouseSign::NoteWayOut(finger);
}

bool CameraTaps::TapHouse(const Vector2& finger) {
    // Whoever asks for a room sees to the tap.
    if (Utils::General::IsSelectingRoom()) return false;
    if (Utils::General::IsCollectingPassiveRewards() || camera.Touched(finger, "RegionOverlay")) return false;
    RoomManager* sign = HouseSigns::RoomAt(finger);
    // A sign goes before whatever stands behind it: with one under the finger, no tree is looked
    // for.
    const std::optional<RayHit> tree = sign ? std::nullopt : camera.Touched(finger, "Tree");
    // There may be no handler, or it may decline. Then the tap goes on to the room behind the
    // tree.
    if (tree && *onTreeTapped && (*onTreeTapped)(tree->collider->Object())) return true;
    RoomManager* room = sign ? sign : camera.RoomAt(finger);
    const HouseController* house = HouseController::Instance();
    if (!room || !room->RoomCameraNode()) return NudgeGarden(finger), false;

    if (room->IsRenovated()) {
        if (camera.lockPlayerInPan) return (*onTouchedTooEarly)(), false;
        camera.EnterRoomCam(room);
        return true;
    }
    if (!house) return false;
    // The story can close this one room only. If it is locked as well, it still answers like other
    // locked rooms; the cue is for when it is unlocked but the story isn't ready.
    const bool isClosed =
        room->RoomNumber() == HouseController::TerracedGardenFY02Identifier && !storyQuestions->mayOpenTerracedGarden();
    if (!isClosed || house->IsRoomLocked(room->RoomNumber()))
        room->LockedRoomTapped();
    else
        GiveStoryCue("TerracedGardenTapped");
    // Where work goes on, nothing happens.
    return house->GetRenovationStartTime(room->RoomNumber()).IsNever();
}

void CameraTaps::NudgeGarden(const Vector2& finger) {
    if (const std::optional<RayHit> hit = camera.Touched(finger, {"Tree", "TreeDress"})) Nudge(hit->collider->Object());
}

void CameraTaps::TapInFlight(const Vector2& finger) {
    // A yes stays: a third tap elsewhere in the same flight doesn't take it back.
    wantsMenu |= onCat.IsRepeatedBy(finger);
}

bool CameraTaps::TapRoom(const Vector2& finger) {
    // At a friend's, there is nothing to do in a room but look around.
    if (!HouseController::Instance()) return camera.EnterPanCam(), false;
    if (RuredController* cat = TouchedCat(finger)) {
        onCat.Note(finger);
        // A wish left over from an earlier flight must not open this cat's menu.
        wantsMenu = false;
        return Visit(*cat);
    }
    // One that is locked still isn't the way out.
    if (const std::optional<RayHit> hit = camera.Touched(finger, Utils::LayerMasks::Suitcase)) {
        auto& suitcase = *hit->collider->Object().Get<Suitcase>();
        camera.lockSuitcaseTouch ? suitcase.StayShut() : suitcase.SuitcaseTapped();
        return true;
    }
    camera.lockPlayerInRoom ? (*onTouchedTooEarly)() : camera.EnterPanCam();
    return false;
}

bool CameraTaps::TapCat(const Vector2& finger) {
    if (RuredController* cat = TouchedCat(finger)) return Visit(*cat);
    if (camera.LockPlayerInRured()) return (*onTouchedTooEarly)(), false;
    const HouseController* house = HouseController::Instance();
    const RuredController* seen = camera.CurrentRuredCamRured();
    // The current room counts only when no cat is followed. A followed cat without a room leads to
    // the whole house.
    RoomManager* room = seen ? seen->Room() : house ? house->CurrentRoom() : nullptr;
    room ? camera.EnterRoomCam(room) : camera.EnterPanCam();
    return false;
}

RuredController* CameraTaps::TouchedCat(const Vector2& finger) const {
    return camera.LockRuredTap() ? nullptr : camera.CatAt(finger);
}

// It answers, and the camera comes near.
bool CameraTaps::Visit(RuredController& cat) {
    const HouseController* house = HouseController::Instance();
    // Cats of other rooms are behind walls.
    if (!house || cat.Room() != house->CurrentRoom()) return false;
    Trill(cat);
    camera.EnterRuredCam(&cat);
    return true;
}

}  // namespace game
