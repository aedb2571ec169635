/*
 * Decides which furniture, cats, rubble, signs, roof and decorations are seen from a viewpoint. It
 * keeps no state of its own but reads and changes that of HouseController and its rooms, and
 * without a house there is next to nothing to do. During a glide to a near view the room left
 * behind is kept in sight, and ShowOnlyCurrentRoom, called again on arrival, ends that. In the
 * whole house, RevealInTheMiddle lets one room live at a time.
 */
#include "game/house/camera/HouseInView.h"

#include "engine/animation/Tween.h"
#include "engine/animation/Tweens.h"
#include "engine/staging/ModelView.h"
#include "game/app/util/Feature.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomUnlock.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;

namespace {

void ShowAtOnce(SceneObject& part, bool shown) {
    // A fade still under way would go on changing the opacity that is set here.
    Tweens::Stop(part);
    part.SetActive(shown);
    // A hidden part gets full opacity, too. Fade starts from 0 by itself when it brings one in.
    ModelView::SetOpacity(part, 1);
}

// The share of its own opacity that a part shows: a model of 0.5 drawn at 0.25 gives 0.5. The
// first view with a figure speaks for the whole part, and without one it counts as opaque.
float OpacityOf(const SceneObject& part) {
    for (const ModelView* view : part.GetAllInChildren<ModelView>())
        if (const Figure* figure = view->Shown()) return figure->opacity / figure->model->Opacity();
    return 1;
}

// It may still be coming, or going.
void Fade(SceneObject& part, bool shown) {
    constexpr float seconds = 0.3f;
    // Being active isn't enough to go by: a part that fades out is active until the end, and has
    // to be turned round if it is wanted again.
    if (part.ActiveSelf() == shown && !Tweens::Running(part)) return;
    Tweens::Stop(part);
    // Only a part that was off starts from nothing. One caught halfway goes on from the opacity it
    // has.
    if (!part.ActiveSelf()) {
        part.SetActive(true);
        ModelView::SetOpacity(part, 0);
    }
    const Tween fade = TweenTo(part, &OpacityOf, &ModelView::SetOpacity, shown ? 1.f : 0.f, seconds).Ease(Ease::Linear);
    fade.Then([&part, shown] { part.SetActive(shown); });
}

}  // namespace

void HouseInView::ShowOnlyCurrentRoom() {
    HouseController* house = HouseController::Instance();
    if (!house) return;
    house->HideFurnitureOutsideRoom(house->CurrentRoom());
    house->HideCatsOutsideRoom(house->CurrentRoom());
    // While the camera moves, the room it leaves is still to be seen. MoveComplete clears moving
    // before it calls this again.
    if (!MasterCamera::Instance()->Moving()) house->SetSeenFromAfar(false);
}

void HouseInView::CatAndFurnitureVisibility(CameraNodeTypes nodeType) {
    if (nodeType != CameraNodeTypes::Pan) ShowOnlyCurrentRoom();
}

void HouseInView::KeepLastRoomInSight() {
    const HouseController* house = HouseController::Instance();
    const RoomManager* room = house ? house->LastRevealedRoom() : nullptr;
    if (!room || room == house->CurrentRoom()) return;
    for (FurnitureItem* item : room->GetLoadedFurniture()) item->SetSeenFromAfar(true);
    for (RuredController* cat : room->RoomKitties()->KittiesInRoom()) cat->Visibility().SetSeenFromAfar(true);
}

void HouseInView::SkipAppearing() {
    const HouseController* house = HouseController::Instance();
    if (!house) return;
    // This ends only what already runs, so it has to come after the calls that show and hide
    // furniture.
    for (const RoomManager* room : house->AllRooms())
        for (const FurnitureItem* item : room->GetLoadedFurniture()) Tweens::Finish(item->Object());
}

void HouseInView::RevealInTheMiddle(RoomManager* room) {
    HouseController* house = HouseController::Instance();
    if (!house) return;
    house->SetSeenFromAfar(true);
    if (room) {
        // In a room that is still to be renovated there is nothing to see. The last one keeps its furniture, or the
        // player's home would look empty.
        const bool isBare = !room->IsRenovated() && room->GetLoadedFurniture().empty();
        // With furniture left in room A and the view over a bare room B, A keeps its furniture and
        // only the info panels change. A room under renovation that has furniture isn't bare.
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
        // A locked room that is renovated already gets no rubble, even when it is to be shown.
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

void HouseInView::UpdateRoofAndDecorationsVisibility(const CameraNode& node, bool roofComesLater, bool instant) {
    HouseController* house = HouseController::Instance();
    // While furniture is placed, roof and decorations stay as the view before left them.
    if (!house || node.CameraType() == CameraNodeTypes::Placement) return;
    const bool isPan = node.CameraType() == CameraNodeTypes::Pan;
    // A viewpoint that hangs on a cat takes the room the cat is in; otherwise it is the room above
    // it in the scene. Near views without a room change nothing.
    const RuredController* cat = node.Object().GetInParents<RuredController>(true);
    const RoomManager* room = cat ? cat->Room() : node.Object().GetInParents<RoomManager>(true);
    if (!isPan && !room) return;
    const auto show = instant ? ShowAtOnce : Fade;
    // When the camera flies down to a cat, the roof goes first. MoveComplete calls this again
    // without the delay, and then it may appear.
    if (house->Roof()) show(*house->Roof(), CanShowRoof(&node, room) && !roofComesLater);
    // Without consent the decorations are left alone, not hidden.
    if (house->HouseDecorations() && Ask(*canShowHouseDecorations, false))
        show(*house->HouseDecorations(), isPan || room->IsOutsideRoom());
    if (isPan) house->RemoveTransparency();
}

}  // namespace game
