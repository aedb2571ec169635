#include "game/story/moments/StoryMomentEnterRoom.h"

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "game/app/attention/Occupation.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/story/StoryMomentManager.h"

namespace game {

using namespace engine;

static const bool enterRoomKnown = StoryMoment::Join<StoryMomentEnterRoom>();

void StoryMomentEnterRoom::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    if (MasterCamera* camera = Camera(); camera && !camera->ShowsHouse()) {
        // Nobody has to go in again who couldn't wait for the dust to settle.
        const RoomManager* room = HouseController::FindRoom(roomId);
        if (room && HouseController::Instance()->CurrentRoom() == room) return StoryMomentEnterRoom::TriggerMoment();
        camera->ReturnToPan();
    }
    tapRoutine = StartTask(PointAtRoom());
}

Task StoryMomentEnterRoom::PointAtRoom() {
    co_await EndOfFrame();
    const RoomManager* room = HouseController::FindRoom(roomId);
    MasterCamera* camera = Camera();
    if (!room || !camera) co_return;
    camera->SetForceRoomSelection(roomId);
    camera->SetPassiveCamPosition(*room);
    // Whoever chooses a room for something else, furnishes one, or meets a stray, is shown no other way meanwhile. And
    // from within another room, the paw would point at whatever lies in that direction.
    for (;; co_await NextFrame()) {
        const bool isBusy = Occupation::NeedsHouse() || !MasterCamera::ShowsHouse();
        if (isBusy && tutorialHand) TakeAway(tutorialHand);
        if (isBusy || tutorialHand) continue;
        camera->SetForceRoomSelection(roomId);  // he may have needed another one
        tutorialHand = PointAtPlace(room->Centre() + Vector3(0, 3, 0));
    }
}

void StoryMomentEnterRoom::TriggerMoment() {
    const RoomManager* room = HouseController::FindRoom(roomId);
    if (room && HouseController::Instance()->CurrentRoom() != room) return;  // he needs another one first
    if (delayComplete <= 0) return Complete();
    if (!completion.Running()) completion = StartTask(CompleteLater());
}

Task StoryMomentEnterRoom::CompleteLater() {
    KillUITap();
    TakeAway(tutorialHand);
    SetTick();
    if (unlockFurnitureDuringDelay) {
        if (HUDPanel* hud = HUDPanelRef()) hud->UnlockButtons({HUDPanel::Buttons::Shop});
        LockInventoryButton();  // a list of cats leads out to the map
        UnlockAllGestures();
        co_await RealSeconds(1);
        RemindOf(GetReminderText(1));
    }
    co_await RealSeconds(delayComplete);
    // Nobody is torn away from his furniture, or from the store, nor in the moment in which he goes there.
    constexpr float secondsToBeDone = 10, secondsBetweenDeeds = 4, secondsToGo = 1.5f;
    for (float done = 0, sinceTouch = secondsToGo; done < secondsToBeDone;) {
        co_await NextFrame();
        sinceTouch = Engine::Current().input.Touched() ? 0 : sinceTouch + Time::RealDelta();
        if (!Occupation::HandsAreFree())
            done = std::min(done, secondsToBeDone - secondsBetweenDeeds);
        else if (sinceTouch > secondsToGo)
            done += Time::RealDelta();
    }
    Complete();
}

void StoryMomentEnterRoom::TriggerComplete() {
    TakeAway(tutorialHand);
    // A new room, a new chapter: what earlier steps still had to say or to show doesn't come any more.
    if (StoryMomentManager* story = StoryMomentManager::Instance()) story->StopAllTasks();
    StoryMoment::TriggerComplete();
}

}  // namespace game
