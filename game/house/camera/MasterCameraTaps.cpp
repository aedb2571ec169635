// What a tap on the house chooses.

#include "engine/animation/Tweens.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/Feature.h"
#include "game/app/util/General.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/camera/TreeTaps.h"
#include "game/house/finds/Suitcase.h"
#include "game/house/signs/HouseSigns.h"
#include "game/ui/widgets/InputHelper.h"

namespace game {

using namespace engine;

std::optional<RayHit> MasterCamera::Touched(const Vector2& finger, LayerMask layers, float length) const {
    return Physics::RayCast(RayThrough(*mainCam, finger), length, layers);
}

RoomManager* MasterCamera::RoomAt(const Vector2& point) const {
    const std::optional<RayHit> hit = Touched(point, roomSelectionMask);
    return hit ? hit->collider->Object().GetInParents<RoomManager>() : nullptr;
}

void MasterCamera::OnTap() {
    if (IgnoresGestures() || Tweens::Running(*mainCam) || Ask(*isHoldingFurniture, false)) return;
    if (!InputHelper::IsPointerOverSlidingDrawer()) onTapBesideDrawer();
    if (!tapRecognizer.WasOnInterface() && !InputHelper::IsPointerOverUIObject()) Tap();
}

void MasterCamera::Tap() {
    switch (CurrentCamType()) {
        case CameraNodeTypes::Pan:
            return TapHouse();
        case CameraNodeTypes::Room:
            return TapRoom();
        case CameraNodeTypes::Rured:
            return TapCat();
        case CameraNodeTypes::Placement:
            return;
    }
}

void MasterCamera::TapHouse() {
    const Vector2 finger = tapRecognizer.Focus();
    // Whoever asks for a room sees to the tap.
    if (Utils::General::IsSelectingRoom()) return;
    if (Utils::General::IsCollectingPassiveRewards() || Touched(finger, "RegionOverlay")) return;
    RoomManager* sign = HouseSigns::RoomAt(finger);
    const std::optional<RayHit> tree = sign ? std::nullopt : Touched(finger, "Tree");
    if (tree && *onTreeTapped && (*onTreeTapped)(tree->collider->Object())) return;
    RoomManager* room = sign ? sign : RoomAt(finger);
    const HouseController* house = HouseController::Instance();
    if (!room || !room->RoomCameraNode()) return;

    if (room->IsRenovated()) {
        if (!lockPlayerInPan) EnterRoomCam(room);
        return;
    }
    if (!house) return;
    const bool isClosed =
        room->RoomNumber() == HouseController::TerracedGardenFY02Identifier && !storyQuestions->mayOpenTerracedGarden();
    if (!isClosed || house->IsRoomLocked(room->RoomNumber())) return room->LockedRoomTapped();
    GiveStoryCue("TerracedGardenTapped");
}

void MasterCamera::TapRoom() {
    if (RuredController* cat = TouchedCat()) return Visit(*cat);
    // One that is locked still isn't the way out.
    if (const std::optional<RayHit> hit = Touched(tapRecognizer.Focus(), Utils::LayerMasks::Suitcase))
        return lockSuitcaseTouch ? void() : hit->collider->Object().Get<Suitcase>()->SuitcaseTapped();
    if (!lockPlayerInRoom) EnterPanCam();
}

void MasterCamera::TapCat() {
    if (RuredController* cat = TouchedCat()) return Visit(*cat);
    if (lockPlayerInRured) return;
    const HouseController* house = HouseController::Instance();
    RoomManager* room = currentRuredCamRured ? currentRuredCamRured->Room() : house ? house->CurrentRoom() : nullptr;
    room ? EnterRoomCam(room) : EnterPanCam();
}

RuredController* MasterCamera::TouchedCat() const {
    return lockRuredTap ? nullptr : CatAt(tapRecognizer.Focus());
}

// It answers, and the camera comes near.
void MasterCamera::Visit(RuredController& cat) {
    const HouseController* house = HouseController::Instance();
    // At a friend's, no room is the current one. Cats of others are behind walls.
    if (house && cat.Room() != house->CurrentRoom()) return;
    Trill(cat);
    EnterRuredCam(&cat);
}

}  // namespace game
