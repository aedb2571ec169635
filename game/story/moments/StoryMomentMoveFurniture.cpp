/*
 * Takes the player through a long press on a piece of furniture, a move and the Done button.
 * PrepareMoment subscribes to two events of the placement, and each handler removes itself, so
 * that it acts once. OnEditModeEntered locks Done, and OnFurnitureMoved unlocks it and points
 * there. Reminder texts 0, 1 and 2 follow these stages. TriggerComplete undoes the locks, hands
 * and subscriptions from whichever stage was reached.
 */
#include "game/story/moments/StoryMomentMoveFurniture.h"

#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/story/hands/PawManager.h"
#include "game/story/moments/CatTouches.h"

namespace game {

using namespace engine;

static const bool moveFurnitureKnown = StoryMoment::Join<StoryMomentMoveFurniture>();

void StoryMomentMoveFurniture::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    currentRoom = HouseController::FindRoom(targetRoomId);
    MasterCamera* camera = Camera();
    const FurnitureItem* piece = Piece();
    // The player couldn't do it, and would wait for ever.
    if (!piece || !camera || !Placement()) return Complete();
    Placement()->onEditModeEntered.Add(this, &StoryMomentMoveFurniture::OnEditModeEntered);
    Placement()->onFurnitureMoved.Add(this, &StoryMomentMoveFurniture::OnFurnitureMoved);
    // Piece() returns null without a room, so a piece found above means that currentRoom is set
    // and may be dereferenced.
    CatTouches::AllowOnly(*currentRoom, nullptr);
    ShowHand(*piece);
    if (!camera->ShowsRoom()) camera->EnterRoomCam(currentRoom.Get());
    if (firstDialogue.HasText()) Say(DialogueCharacters::Dive, {firstDialogue}, {});
    SetReminderText(GetReminderText(0));
}

FurnitureItem* StoryMomentMoveFurniture::Piece() const {
    if (!currentRoom) return nullptr;
    const std::vector<FurnitureItem*> pieces = currentRoom->GetLoadedFurniture();
    FurnitureItem* wanted = currentRoom->GetFurnitureWithId(targetFurnitureId);
    // A piece with the wanted id wins. With an unknown id in a room of three pieces the first of
    // the three is returned, and in an empty room null.
    return wanted || pieces.empty() ? wanted : pieces.front();
}

// A long press. The floor lamp is so thin that it takes words, too.
void StoryMomentMoveFurniture::ShowHand(const FurnitureItem& piece) {
    PawManager* paws = PawManager::Instance();
    if (!paws) return;
    // Without a PawManager tutorialHand stays empty, which is why AskToMove tests it.
    tutorialHand = paws->PlayTapHandInWorld({piece.Object(), {0, 0.5f, 0}}, {.delay = 1, .hold = 1.25f});
    tutorialHand->ShowInfo(targetFurnitureId == "00007a");
}

void StoryMomentMoveFurniture::OnEditModeEntered() {
    Placement()->onEditModeEntered.Remove(this, &StoryMomentMoveFurniture::OnEditModeEntered);
    // Whoever has moved nothing isn't done.
    LockFurnitureDone();
    tapRoutine = StartTask(AskToMove());
}

Task StoryMomentMoveFurniture::AskToMove() {
    if (tutorialHand) tutorialHand->ForceHide(false);
    SetReminderTick(true);
    // For two frames the tick stands beside the old text, before the text of the next stage
    // replaces it.
    co_await EndOfFrame();
    co_await EndOfFrame();
    SetReminderText(GetReminderText(1));
}

void StoryMomentMoveFurniture::OnFurnitureMoved() {
    Placement()->onFurnitureMoved.Remove(this, &StoryMomentMoveFurniture::OnFurnitureMoved);
    KillUITap();
    SetReminderTick(true);
    SetReminderText(GetReminderText(2));
    DisableLockFurnitureDone();
    PointAtFurnishing(FurnishingButton::Done);
}

void StoryMomentMoveFurniture::TriggerComplete() {
    TakeAway(tutorialHand);
    SetReminderTick(true);
    SetReminderText("");
    // PrepareMoment may complete without a placement or a room, so both are tested here.
    if (ItemPlacement* placement = Placement()) {
        // A handler that has run is gone already. These removals are for a step that ends at an
        // earlier stage.
        placement->onEditModeEntered.Remove(this, &StoryMomentMoveFurniture::OnEditModeEntered);
        placement->onFurnitureMoved.Remove(this, &StoryMomentMoveFurniture::OnFurnitureMoved);
    }
    PointAtFurnishing(FurnishingButton::None);
    DisableLockFurnitureDone();
    // The room is needed to give the cats their touches back, so it is cleared only afterwards.
    if (currentRoom) CatTouches::AllowAll(*currentRoom);
    currentRoom = nullptr;
    StoryMoment::TriggerComplete();
}

}  // namespace game
