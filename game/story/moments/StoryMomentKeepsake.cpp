/*
 * Leads the player to a suitcase in the default room and waits until its contents are read.
 * PrepareMoment sets the camera and starts PointAtSuitcase, which shakes the suitcase and hangs
 * OnRead on the info panel. OnRead ticks the reminder, and CompleteLater ends the step a second
 * later. TriggerMoment only takes the hand away and completes nothing.
 */
#include "game/story/moments/StoryMomentKeepsake.h"

#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/finds/CollectableInfoPanel.h"
#include "game/house/finds/Suitcase.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool keepsakeKnown = StoryMoment::Join<StoryMomentKeepsake>();

void StoryMomentKeepsake::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    const HouseController* house = HouseController::Instance();
    if (MasterCamera* camera = Camera(); camera && house) {
        camera->EnterRoomCam(house->DefaultRoom(), instantly);
        camera->ForceCameraYRotation(0);
        camera->ForceCameraZoom(27);
    }
    if (auto* info = PanelManager::Instance()->GetPanel<CollectableInfoPanel>()) info->HighlightClose();
    tapRoutine = StartTask(PointAtSuitcase());
}

Task StoryMomentKeepsake::PointAtSuitcase() {
    co_await RealSeconds(0.3f);
    const HouseController* house = HouseController::Instance();
    const RoomManager* room = house ? house->DefaultRoom() : nullptr;
    Suitcase* suitcase = room ? room->KeepsakeSuitcase() : nullptr;
    auto* info = PanelManager::Instance()->GetPanel<CollectableInfoPanel>();
    // Without the suitcase or the panel OnRead could never be called, so the step completes here
    // instead of holding up the story.
    if (!suitcase || !info) {
        Complete();
        co_return;
    }
    suitcase->SetShake(true);
    info->SetCompletionDelegate({this, &StoryMomentKeepsake::OnRead});
    if (room->KeepsakeAnchor()) tutorialHand = PointAtThing(*room->KeepsakeAnchor());
}

void StoryMomentKeepsake::OnRead() {
    SetReminderTick(true);
    TakeAway(tutorialHand);
    // The house runs this task, not the step itself, so the wait hangs on the house.
    HouseController::Instance()->StartTask(CompleteLater());
}

Task StoryMomentKeepsake::CompleteLater() {
    co_await RealSeconds(1);
    if (QuestPopupPanel* quests = QuestList()) quests->StoryMomentReminderVisibility(false);
    Complete();
}

}  // namespace game
