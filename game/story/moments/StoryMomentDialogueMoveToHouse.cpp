/*
 * Hides the buttons when prepared. When triggered, it activates the target room's renovation info,
 * takes the camera back to the pan view, focuses on the room and then speaks.
 */
#include "game/story/moments/StoryMomentDialogueMoveToHouse.h"

#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/renovation/RenovateInfo.h"

namespace game {

using namespace engine;

static const bool movingDialogueKnown = StoryMoment::Join<StoryMomentDialogueMoveToHouse>();

void StoryMomentDialogueMoveToHouse::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMomentDialogue::PrepareMoment(firstMomentAfterRestart);
    HideAllButtonsPerminently();
}

Task StoryMomentDialogueMoveToHouse::ShowHouse() {
    HouseController* house = HouseController::Instance();
    const RoomManager* room = house->GetRoom(targetRoomId);
    if (room && room->RenovateInfo()) room->RenovateInfo()->Object().SetActive(true);
    if (MasterCamera* camera = Camera()) camera->ReturnToPan(instantly);
    house->FocusOnRoom(targetRoomId, true);
    // Game time, not real time, so the pause follows the game's clock.
    co_await GameSeconds(1.5f);
    // Not modal, even if the first page asks for it.
    SayDialogue(false);
}

}  // namespace game
