/*
 * Each frame, Touched() names the piece of furniture under a lone finger, and OnFrame() steers a
 * small state machine with the answer. A new piece takes it from Null to Waiting. Hold() then adds
 * up the time, goes over to Holding with the popup shown, and at last hands the piece to
 * ItemPlacement. Each way out leads through EditTouchExited(), which also uses up the finger, so
 * one touch starts at most one hold.
 */
#include "game/house/placement/ItemPlacementRaycaster.h"

#include "engine/core/Time.h"
#include "game/app/attention/Occupation.h"
#include "game/app/util/Names.h"
#include "game/cats/behaviour/DragRured.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/placement/FurnitureEditPopup.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/ui/widgets/InputHelper.h"

namespace game {

using namespace engine;

namespace {

// The popup appears after 0.15 s and is full 0.4 s later, so a whole hold takes 0.55 s.
constexpr float editHoldWaitTime = 0.15f, editHoldTimeRequirement = 0.4f;  // seconds

// One that comes in this very frame covers the house only from the next one on.
bool IsScreenThere() {
    return Occupation::NeedsHouse() || Occupation::Is(Doing::ReadingResult) || Occupation::Is(Doing::ReadingScreen);
}

}  // namespace

// The function left with the camera asks `self` first, because it may be called after this
// component is gone. Waiting does not count as holding yet.
void ItemPlacementRaycaster::OnFirstFrame() {
    *MasterCamera::isHoldingFurniture = [self = Ref(this)] {
        const ItemPlacement* placement = ItemPlacement::Instance();
        return (self && self->editHoldState == EditHoldStates::Holding) || (placement && placement->Dragging());
    };
}

FurnitureItem* ItemPlacementRaycaster::Touched() {
    const std::vector<Touch>& touches = InputHelper::touches();
    MasterCamera* camera = MasterCamera::Instance();
    const ItemPlacement* placement = ItemPlacement::Instance();
    // A second finger makes this null as well, which ends a running hold in OnFrame().
    if (touches.size() != 1 || touches.front().phase == Touch::Phase::Ended || !camera) return nullptr;
    if (!placement || !placement->MayEdit() || IsScreenThere()) return nullptr;
    if (DragRured::ActiveDrag() || camera->PanningActive() || InputHelper::IsPointerOverUIObject()) return nullptr;
    // Who touches a cat on a sofa means the cat.
    const Vector2 finger = touches.front().position;
    if (camera->IsOnCat(finger)) return nullptr;
    const std::vector<SeenFurniture::Touched>& furniture = camera->FurnitureUnder(finger);
    if (furniture.empty()) return nullptr;
    // The same goes for the room around one that is before all furniture.
    const auto first = camera->Touched(finger, {Utils::LayerMasks::FloatCollider, Utils::LayerMasks::Rured});
    const bool isBesideCat = first && first->distance < furniture.front().distance &&
                             first->collider->GetLayer() == Layer(Utils::LayerMasks::Rured);
    return isBesideCat ? nullptr : furniture.front().piece.Get();
}

void ItemPlacementRaycaster::OnFrame() {
    const std::vector<Touch>& touches = InputHelper::touches();
    const bool isTouched = !touches.empty();
    if (!isTouched || touches.front().phase == Touch::Phase::Began) fingerIsUsedUp = false;
    FurnitureItem* item = isTouched ? Touched() : nullptr;
    // Leaving uses up the finger, so the next line returns: a finger that slides from one piece to
    // another does not begin anew there.
    if (editHoldState != EditHoldStates::Null && !(editHeldItem == item)) EditTouchExited();
    if (!item || fingerIsUsedUp) return;
    editHoldState == EditHoldStates::Null ? EditTouchStarted(*item) : Hold();
}

void ItemPlacementRaycaster::EditTouchStarted(FurnitureItem& item) {
    // The state stays Null here and the finger is not used up, so OnFrame() tries again in each
    // frame in which it still rests on furniture.
    if (!MasterCamera::ShowsRoom()) return;
    editHoldState = EditHoldStates::Waiting;
    editHoldTime = 0;
    editHeldItem = &item;
}

void ItemPlacementRaycaster::Hold() {
    editHoldTime += Time::Delta();
    if (editHoldTime < editHoldWaitTime) return;
    if (editHoldState == EditHoldStates::Waiting) {
        editHoldState = EditHoldStates::Holding;
        editPopup->ShowAbove(*editHeldItem);
    }
    // Only the time after the wait fills the popup: 0.35 s of touch give (0.35 - 0.15) / 0.4 =
    // 0.5, half full.
    const float held = (editHoldTime - editHoldWaitTime) / editHoldTimeRequirement;
    editPopup->SetFill(held);
    if (held < 1) return;
    // Taken out first, since EditTouchExited() empties `editHeldItem`. ItemPlacement needs no
    // check, because Touched() found one in this frame.
    FurnitureItem* item = editHeldItem.Get();
    EditTouchExited();
    ItemPlacement::Instance()->EditAllFurnitureItems(item);
}

void ItemPlacementRaycaster::EditTouchExited() {
    fingerIsUsedUp = true;
    editHoldState = EditHoldStates::Null;
    editHeldItem = nullptr;
    editPopup->Object().SetActive(false);
}

REGISTER_COMPONENT(ItemPlacementRaycaster)

}  // namespace game
