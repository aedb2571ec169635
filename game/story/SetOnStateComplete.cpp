// All that a step can free again when it is done, in this order.

#include "game/app/util/StoryQuestions.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/story/StoryMoment.h"

namespace game {

using namespace engine;

namespace {

// Moves the view to the room and lets its renovation picture pulse. An unknown id changes nothing,
// and a room without renovation info is only looked at.
void ShowRoomToRenovate(const std::string& id) {
    HouseController* house = HouseController::Instance();
    const RoomManager* room = HouseController::FindRoom(id);
    if (!room) return;
    house->FocusOnRoom(id, false);
    if (room->RenovateInfo()) room->RenovateInfo()->PulseMainImage(true);
}

// Gives a function without parameters the form that a line's deed needs. The function is a
// template argument and not a captured value, so the table can hold a plain pointer to it.
template <void (*Deed)()>
void JustFree(const StoryMoment&, const Json&) {
    Deed();
}

// Apply walks this table and not the content, so the order here counts. A step that names
// "selectedRoom" before "unlockAllGestures" still frees the gestures first.
constexpr StateSettings::Line whenComplete[] = {
    {"cleanUpTutorialRoom", JustFree<MomentLocks::CleanUpTutorialRoom>},
    {"unlockTutorialRoomButtons", JustFree<MomentLocks::UnlockTutorialRoomButtons>},
    {"unlockAllGestures", JustFree<MomentLocks::UnlockAllGestures>},
    {"disableLockInRoom", JustFree<MomentLocks::DisableLockInRoom>},
    {"disableLockInPan", JustFree<MomentLocks::DisableLockInPan>},
    {"disableLockRuredDrag", JustFree<MomentLocks::DisableLockRuredDrag>},
    {"disableLockRuredTap", JustFree<MomentLocks::DisableLockRuredTap>},
    {"disableLockFurnitureRemoval", JustFree<MomentLocks::DisableLockFurnitureRemoval>},
    {"disableLockFurnitureDone", JustFree<MomentLocks::DisableLockFurnitureDone>},
    {"disableLockFurnitureEditing", JustFree<MomentLocks::DisableLockFurnitureEditing>},
    {"disableLockAllButtons", JustFree<MomentLocks::UnlockAllButtons>},
    {"disablelockQuestCells", JustFree<MomentLocks::UnlockQuestCells>},
    {"disableMapLock",
     [](const StoryMoment& step, const Json&) {
         // A step that frees the quest cells too leaves the map out here, just as "lockMap" gives
         // way to "lockQuestCells" at preparation.
         if (!step.OnStateComplete.Has("disablelockQuestCells")) MomentLocks::DisableLockMap();
     }},
    {"ShowAllButtons", JustFree<MomentLocks::ShowAllButtons>},
    {"disableLockRuredVisits", JustFree<MomentLocks::DisableLockRuredVisit>},
    {"disableLockRuredInfo", JustFree<MomentLocks::DisableLockRuredInfo>},
    // Levels come by themselves only while a step allows it.
    {"",
     [](const StoryMoment& step, const Json&) {
         // This looks at what the same step had set at its beginning: if it let levels come,
         // lockXP went to false then and returns to true now. Other steps leave it alone.
         if (step.OnStateInitialise.Has("unlockNaturalLevelUp")) storyLocks->lockXP = true;
     },
     true},
    {"disableLockPhoto",
     [](const StoryMoment&, const Json&) {
         if (HUDPanel* hud = MomentLocks::HUDPanelRef()) hud->SetCameraButtonInteractive(true);
     }},
    {.name = "selectedRoom",
     .deed = [](const StoryMoment&, const Json& room) { ShowRoomToRenovate(room); },
     .check = StateSettings::CheckText},
    {.name = "forceRuredQuestOnComplete",
     .deed = [](const StoryMoment&, const Json& quest) { MomentQuests::StartStoryQuest(quest); },
     .check = StateSettings::CheckText},
    {"unlockRandomInteractions",
     [](const StoryMoment&, const Json&) { *RuredController::lockRandomFurnitureInteraction = false; }},
    {"unlockInteractionOnPlacement",
     [](const StoryMoment&, const Json&) {
         // Frees it at the end of the step already. The next preparation writes this flag anew in
         // any case.
         if (ItemPlacement* placement = MomentLocks::Placement()) placement->LockInteractionOnPlacement = false;
     }},
    {"disableFocusCameraOnRoom",
     [](const StoryMoment&, const Json& isOn) {
         if (HouseController* house = HouseController::Instance()) house->ftuReadyToRenovateFY02 = isOn == true;
     },
     true},
};

}  // namespace

// The base keeps a view of the table and no copy, which works because the table lasts as long as
// the program.
SetOnStateComplete::SetOnStateComplete() : StateSettings(whenComplete) {}

}  // namespace game
