/*
 * Guides the player from a piece that is being bought to the Done button. PrepareMoment forces no
 * button yet and waits for the callback of the placement, upon which OnItemPlaced forces Done and
 * lets Dive speak. If the camera has left the furnishing, PlaceAgain starts the placement anew.
 * TriggerComplete takes back the highlight, the forced button and the callback.
 */
#include "game/story/moments/StoryMomentPlaceFurniture.h"

#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

static const bool placeFurnitureKnown = StoryMoment::Join<StoryMomentPlaceFurniture>();

void StoryMomentPlaceFurniture::PrepareMoment(bool firstMomentAfterRestart) {
    FurnitureLesson::PrepareMoment(firstMomentAfterRestart);
    ForcePlacement(FurnishingButton::None);
    LetAfford();
    tapRoutine = StartTask(ShowHandLater());
    // Set before the checks below, because a placement that PlaceAgain starts has to report
    // through it, too.
    WhenItemPlaced({this, &StoryMomentPlaceFurniture::OnItemPlaced});
    const MasterCamera* camera = Camera();
    if (camera && !camera->ShowsFurnishing()) return PlaceAgain();
    // A quick finger has paid for it already.
    const ItemPlacement* placement = Placement();
    // The placement is still open but holds no new item, so its callback won't come for this piece
    // and is called by hand.
    if (placement && placement->IsFurnishing() && !placement->NewItem()) OnItemPlaced();
}

// Whoever looks for the place isn't told where to pay.
Task StoryMomentPlaceFurniture::ShowHandLater() {
    co_await RealSeconds(5);
    // Looked up only after the five seconds, since the placement may have ended by then.
    ItemPlacement* placement = Placement();
    if (!placement) co_return;
    placement->ShowHandOnBuy = true;
    CVLog::Log("SETTING SHOW HAND ON BUY TO: True", "green");
}

// The game has ended meanwhile.
void StoryMomentPlaceFurniture::PlaceAgain() {
    HouseController* house = HouseController::Instance();
    MasterCamera* camera = Camera();
    RoomManager* room = HouseController::FindRoom(roomId);
    if (!room || !camera) return;
    camera->EnterRoomCam(room, instantly);
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->UnlockButtons({HUDPanel::Buttons::Shop});
        hud->HighLightShop(true);
    }
    TakeBackItem(room);
    // With nothing left to buy there is no piece to place, so the step completes instead of
    // waiting.
    if (IsSoldOut()) return Complete();
    camera->StartTask(house->PlaceFurnitureItem(room, Item()));
}

void StoryMomentPlaceFurniture::OnItemPlaced() {
    KillUITap();
    DisableLockFurnitureDone();
    ForcePlacement(FurnishingButton::Done);
    SetReminderTick(true);
    Say(DialogueCharacters::Dive, placedDialogue, {this, &StoryMomentPlaceFurniture::RemindOfDone});
}

void StoryMomentPlaceFurniture::RemindOfDone() {
    // An empty text leaves the present reminder standing.
    if (const std::string text = DoneReminderText(); !text.empty()) SetReminderText(text);
}

void StoryMomentPlaceFurniture::TriggerComplete() {
    if (HUDPanel* hud = HUDPanelRef()) hud->HighLightShop(false);
    EndForcedPlacement();
    // An empty callback replaces the one from PrepareMoment, so later placements no longer reach
    // this step.
    WhenItemPlaced({});
    FurnitureLesson::TriggerComplete();
}

}  // namespace game
