/*
 * Runs the choice of a room from its start to its end. EnableRenderersForRenovated marks the
 * choice as running, changes the house state, lights the rooms and listens for taps;
 * DisableRenderers takes all of that back. In between, a tap goes through OnTap to
 * CheckRoomSelection, which finds the room and hands it to the panel. The member choosing tells
 * whether a choice runs.
 */
#include "game/house/choosing/RoomSelectionManager.h"

#include "engine/animation/Tweens.h"
#include "engine/input/gestures/Gestures.h"
#include "engine/interface/LastTap.h"
#include "engine/physics/Physics.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/Names.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomSelectionOverlay.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/AroundQuestion.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/signs/HouseSigns.h"
#include "game/house/states/SideStates.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RoomSelectionManager)

void RoomSelectionManager::OnCreated() {
    Singleton::OnCreated();
    tapRecognizer.onRecognized.Add(this, &RoomSelectionManager::OnTap);
}

RoomSelectorPanel* RoomSelectionManager::RoomSelectorPanelRef() {
    return PanelManager::Find<RoomSelectorPanel>();
}

bool RoomSelectionManager::CanChoose(const RoomManager& room) const {
    return room.IsRenovated() && (ForceSingleRoomID.empty() || ForceSingleRoomID == room.RoomNumber());
}

// --- The light over the rooms

void RoomSelectionManager::EnableRenderersForRenovated(bool forCat) {
    HouseController* house = HouseController::Instance();
    if (!house) return;
    isForCat = forCat;
    // Must come before UpdateRenderers, which does nothing while choosing is empty; isForCat is
    // read there, too.
    choosing = Occupation(Doing::ChoosingRoom);
    house->StateMachine().ChangeState(std::make_shared<RoomSelectionState>());
    UpdateRenderers();
    Gestures::Add(tapRecognizer);
}

void RoomSelectionManager::UpdateRenderers() {
    const HouseController* house = HouseController::Instance();
    // Lets others call this at any time: outside a choice, no room is lit.
    if (!house || !choosing) return;
    AroundQuestion::ShowSigns(false);
    for (RoomManager* room : house->AllRooms()) {
        if (!room->IsRenovated()) {
            // Rooms that may be renovated wear the same light.
            if (!house->IsRoomLocked(room->RoomNumber())) room->RoomSelectionOverlay()->Hide();
            continue;
        }
        const bool isFull = isForCat && room->IsFullRoom();
        if (CanChoose(*room) && !isFull)
            room->RoomSelectionOverlay()->ShowValid();
        else
            room->RoomSelectionOverlay()->ShowInvalid();
        // A full room is dark for a cat but still gets its popup, where more places may be on
        // offer.
        room->ShowRoomCountPopup(isForCat && (isFull || CanChoose(*room)));
    }
}

void RoomSelectionManager::DisableRenderers() {
    Gestures::Remove(tapRecognizer);
    choosing = {};
    // Emptied even without a house, or the next choice would still be bound to this room.
    ForceSingleRoomID.clear();
    HouseController* house = HouseController::Instance();
    if (!house) return;
    const MasterCamera* camera = MasterCamera::Instance();
    const bool wholeHouse = !camera || camera->ShowsHouse();
    AroundQuestion::ShowSigns(true);
    for (RoomManager* room : house->AllRooms()) {
        room->ShowRoomCountPopup(false);
        room->UpdateOverlay(wholeHouse);
    }
    // Another state may have taken over since, and that one must not be ended here.
    if (house->StateMachine().IsState<RoomSelectionState>()) house->StateMachine().GetCurrentState()->Exit();
}

// --- The finger

void RoomSelectionManager::OnTap() {
    const MasterCamera* camera = MasterCamera::Instance();
    // While a tween moves the camera, the rooms shift under the finger, so such a tap is dropped.
    if (!camera || tapRecognizer.WasOnInterface() || Tweens::Running(*camera->MainCam())) return;
    CheckRoomSelection(tapRecognizer.Focus());
}

void RoomSelectionManager::CheckRoomSelection(const Vector2& screenPosition) {
    const MasterCamera* camera = MasterCamera::Instance();
    RoomSelectorPanel* panel = RoomSelectorPanelRef();
    if (!camera || !panel) return;
    // What floats over a room belongs to it, though it hides a part of another one.
    RoomManager* room = HouseSigns::RoomAt(screenPosition);
    if (!room) {
        const Ray ray = RayThrough(*camera->MainCam(), screenPosition);
        const std::optional<RayHit> hit = Physics::RayCast(ray, 1000, Utils::LayerMasks::RoomSelection);
        const auto* overlay = hit ? hit->collider->Object().Get<RoomSelectionOverlay>() : nullptr;
        room = overlay ? overlay->Room() : nullptr;
    }
    // Only renovation and a forced room count here. A full room passes, also for a cat, and goes
    // on to OnConfirm.
    if (!room || !CanChoose(*room)) return;
    LastTap::Current().Note(screenPosition, &Object());
    // OnConfirm takes no room, so the panel has to know it before the call.
    panel->SelectedRoom = room;
    panel->OnConfirm();
}

}  // namespace game
