#include "game/house/camera/HouseInView.h"

#include "engine/animation/Tween.h"
#include "engine/staging/ModelView.h"
#include "game/app/util/Feature.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomUnlock.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

using namespace engine;

void HouseInView::ShowOnlyCurrentRoom() {
    HouseController* house = HouseController::Instance();
    if (!house) return;
    house->HideFurnitureOutsideRoom(house->CurrentRoom());
    house->HideCatsOutsideRoom(house->CurrentRoom());
    if (!MasterCamera::Instance()->Moving()) house->SetSeenFromAfar(false);
}

void HouseInView::CatAndFurnitureVisibility(CameraNodeTypes nodeType) {
    if (nodeType != CameraNodeTypes::Pan) ShowOnlyCurrentRoom();
}

void HouseInView::RevealInTheMiddle(RoomManager* room) {
    HouseController* house = HouseController::Instance();
    if (!house) return;
    house->SetSeenFromAfar(true);
    if (room) {
        // In a room that is still to be renovated there is nothing to see. The last one keeps its furniture, or the
        // player's home would look empty.
        const bool isBare = !room->IsRenovated() && room->GetLoadedFurniture().empty();
        if (room != house->LastRevealedRoom() && !isBare) {
            house->HideFurnitureOutsideRoom(room);
            house->HideCatsOutsideRoom(room);
        }
        house->DisableInfoPanelsOutsideRoom(room);
    } else if (house->LastRevealedRoom()) {
        house->HideAllFurniture(true);
        house->HideAllCats(nullptr);
        house->DisableAllInfoPanels();
    }
}

void HouseInView::ShowDebrisForLockedRooms(bool show) {
    HouseController* house = HouseController::Instance();
    if (!house) return;
    for (RoomManager* room : house->AllRooms()) {
        if (!house->IsRoomLocked(room->RoomNumber())) continue;
        show && !room->IsRenovated() ? room->RoomUnlock()->ShowDebris() : room->RoomUnlock()->RemoveDebris();
    }
}

void HouseInView::ShowRenovations(bool show) {
    const HouseController* house = HouseController::Instance();
    if (!house) return;
    for (RoomManager* room : house->AllUnlockedRooms())
        if (!room->IsRenovated()) room->UpdateRenovationVisibilty(show);
}

bool HouseInView::CanShowRoof(const CameraNode* node, const RoomManager* room) {
    const bool close =
        node && (node->CameraType() == CameraNodeTypes::Room || node->CameraType() == CameraNodeTypes::Rured);
    return close && room && room->IsOutsideRoom();
}

void HouseInView::UpdateRoofAndDecorationsVisibility(const CameraNode& node, bool roofComesLater) {
    HouseController* house = HouseController::Instance();
    if (!house || node.CameraType() == CameraNodeTypes::Placement) return;
    const bool isPan = node.CameraType() == CameraNodeTypes::Pan;
    const RuredController* cat = node.Object().GetInParents<RuredController>(true);
    const RoomManager* room = cat ? cat->Room() : node.Object().GetInParents<RoomManager>(true);
    if (!isPan && !room) return;
    if (house->Roof()) house->Roof()->SetActive(CanShowRoof(&node, room) && !roofComesLater);
    if (house->HouseDecorations() && Ask(*canShowHouseDecorations, false))
        house->HouseDecorations()->SetActive(isPan || room->IsOutsideRoom());
    if (isPan) house->RemoveTransparency();
}

void HouseInView::LetRoofAppear(const CameraNode& node) {
    UpdateRoofAndDecorationsVisibility(node, false);
    SceneObject* roof = HouseController::Instance() ? HouseController::Instance()->Roof() : nullptr;
    if (!roof || !roof->ActiveSelf()) return;
    constexpr float seconds = 0.3f;
    ModelView::SetOpacity(*roof, 0);
    TweenTo(
        *roof, [](const SceneObject&) { return 0.f; }, &ModelView::SetOpacity, 1, seconds);
}

}  // namespace game
