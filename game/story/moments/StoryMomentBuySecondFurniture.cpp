/*
 * Takes the player from the opened store to a placed piece of furniture. PrepareMoment locks the
 * store's close and main buttons and registers for the store being shown and the piece being
 * placed. The first starts a short wait and Dive's words, whose callback frees the main button.
 * The second switches the forced placement from Buy to Done, and TriggerComplete takes back the
 * locks, the callbacks and the forcing.
 */
#include "game/story/moments/StoryMomentBuySecondFurniture.h"

#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/netclient/transport/CVLog.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/shop/store/StorePanel.h"

namespace game {

using namespace engine;

static const bool buySecondFurnitureKnown = StoryMoment::Join<StoryMomentBuySecondFurniture>();

void StoryMomentBuySecondFurniture::PrepareMoment(bool firstMomentAfterRestart) {
    FurnitureLesson::PrepareMoment(firstMomentAfterRestart);
    const HouseController* house = HouseController::Instance();
    RoomManager* room = house ? house->DefaultRoom() : nullptr;
    if (firstMomentAfterRestart) TakeBackItem(room);
    // Leaves before the store is locked or a callback is set, since there is nothing left to buy.
    if (IsSoldOut()) return Complete();
    HideReminder();
    ForcePlacement(FurnishingButton::Buy);
    if (MasterCamera* camera = Camera(); camera && !camera->ShowsRoom()) camera->EnterRoomCam(room, instantly);
    WhenItemPlaced({this, &StoryMomentBuySecondFurniture::OnItemPlaced});
    StorePanel* store = Store();
    if (!store) return;
    store->LockClose();
    store->LockMainButton();
    WhenStoreShown({this, &StoryMomentBuySecondFurniture::OnStoreShown});
    // After a restart the store is opened here, and only once its callback is set, so that this
    // showing isn't missed. Otherwise the step waits until the store is shown.
    if (firstMomentAfterRestart) store->Show();
}

// What the quests were about to show about it doesn't come any more.
void StoryMomentBuySecondFurniture::HideReminder() {
    QuestPopupPanel* quests = QuestList();
    if (!quests) return;
    // The visibility changes while the panel is inactive. Afterwards the panel is active, even if
    // it wasn't before.
    quests->Object().SetActive(false);
    quests->StoryMomentReminderVisibility(false);
    quests->Object().SetActive(true);
}

// --- In the store

void StoryMomentBuySecondFurniture::OnStoreShown() {
    CVLog::Log("SHOW THE DIALOGUE", "yellow");
    OfferOnlyItem();
    Store()->ShowFTUHandOnMainButton();
    StartTask(Explain());
}

Task StoryMomentBuySecondFurniture::Explain() {
    co_await RealSeconds(0.5f);
    CVLog::Log("SHOW THE DIALOGUE2 ", "yellow");
    Say(DialogueCharacters::Dive, dialogue, {this, &StoryMomentBuySecondFurniture::LetHimBuy}, true);
}

// Called back by Say. Until then the main button stays locked, so the player hears Dive out before
// he can buy. The lock on closing stays until TriggerComplete.
void StoryMomentBuySecondFurniture::LetHimBuy() {
    StorePanel& store = *Store();
    store.PulseMainButton();
    store.UnlockMainButton();
}

// --- In the room

void StoryMomentBuySecondFurniture::OnItemPlaced() {
    SetReminderTick(true);
    DisableLockFurnitureDone();
    ForcePlacement(FurnishingButton::Done);
    SetReminderText(DoneReminderText());
}

void StoryMomentBuySecondFurniture::TriggerMoment() {
    Say(DialogueCharacters::Dive, completeDialogue, WhenDone());
}

void StoryMomentBuySecondFurniture::TriggerComplete() {
    if (StorePanel* store = Store()) {
        store->SetCloseToNormal();
        // A later opening of the store must not call into a step that is over.
        store->onShowDelegate = {};
    }
    WhenItemPlaced({});
    EndForcedPlacement();
    FurnitureLesson::TriggerComplete();
}

}  // namespace game
