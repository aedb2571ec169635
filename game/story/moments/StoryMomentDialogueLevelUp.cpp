/*
 * Brings about a level-up and has somebody speak over its panel. PrepareMoment configures the
 * panel, starts the task that prepares its cells, and lets BringLevelUp either add the missing
 * points or have a cat's next interaction level up. TriggerMoment speaks after two seconds. The
 * callback of the words or the hiding of the panel completes the step, and TriggerComplete stops
 * listening for the latter.
 */
#include "game/story/moments/StoryMomentDialogueLevelUp.h"

#include "engine/core/Time.h"
#include "game/cats/behaviour/CatMomentPanel.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/level/LevelUpPanel.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool levelUpDialogueKnown = StoryMoment::Join<StoryMomentDialogueLevelUp>();

LevelUpPanel* StoryMomentDialogueLevelUp::LevelUpPanelRef() {
    return PanelManager::Find<LevelUpPanel>();
}

void StoryMomentDialogueLevelUp::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMomentDialogue::PrepareMoment(firstMomentAfterRestart);
    if (LevelUpPanel* panel = LevelUpPanelRef()) {
        PanelManager::Instance()->onPanelHidden.Add(this, &StoryMomentDialogueLevelUp::OnPanelHidden);
        panel->UnlockDailyRewards = unlockDailyRewards;
        panel->HideFurnitureRewards = hideFurnitureRewards;
        if (lockdownLevelUpButtons) panel->LockEverythingNextShow();
        tapRoutine = StartTask(SetUpCells());
    }
    // Comes after the panel's settings: with forceLevelUpOnStartInsteadOfNextInteraction the
    // points are added within this call, and the panel must have its locks before it shows.
    BringLevelUp(firstMomentAfterRestart);
}

void StoryMomentDialogueLevelUp::BringLevelUp(bool firstMomentAfterRestart) {
    const HouseController* house = HouseController::Instance();
    RoomManager* room = house ? house->DefaultRoom() : nullptr;
    // Without a room or a cat in it, no level-up is brought and the camera stays where it is.
    if (!room || room->RoomKitties()->KittiesInRoom().empty()) return;
    RuredController* cat = room->RoomKitties()->KittiesInRoom().front();

    PlayerLevel& level = *PlayerLevel::Instance();
    // The game may have ended under the panel of this very level, which comes again by itself.
    const bool isReached = !level.LevelUpPanelShown;
    if (!isReached && forceLevelUpOnStartInsteadOfNextInteraction) {
        // If the next level needs 100 points and the player has 70, 30 are missing. That number
        // goes through WithDoubler before it is added.
        const int missing = level.PointsForNextLevel() - level.XP();
        level.AddXP(PlayerLevel::WithDoubler(missing), PlayerLevel::XPSources::TutorialForceLevelUp, true);
    } else if (!isReached) {
        cat->Earnings().ForceLevelUpNextInteraction();
    }
    StartTask(LookInto(room));
    const auto furniture = room->GetLoadedFurniture();
    // Sends the cat to the first piece, so that after a restart it has something to interact with.
    if (firstMomentAfterRestart && !furniture.empty()) cat->Play().MoveToSetProp(furniture.front());
}

// The player's first new friend has just moved in, and is seen before that.
Task StoryMomentDialogueLevelUp::LookInto(Ref<RoomManager> room) const {
    co_await CatMomentPanel::UntilViewIsFree();
    // Checked only after the wait, during which the room may have gone, the step may have ended or
    // the camera may have entered a room.
    MasterCamera* camera = Camera();
    if (camera && room && GoesOn() && !camera->ShowsRoom()) camera->EnterRoomCam(room.Get());
}

Task StoryMomentDialogueLevelUp::SetUpCells() {
    // Asks for the panel anew each time, as it may not exist yet. The cells are touched at the end
    // of the frame in which it is found active.
    co_await Until([] { return LevelUpPanelRef() && LevelUpPanelRef()->Object().ActiveInHierarchy(); });
    co_await EndOfFrame();
    if (showFTUPawOnFirstCell) LevelUpPanelRef()->SetFirstCellFtuHand();
    if (lockAllCells) LevelUpPanelRef()->LockAllCells();
}

void StoryMomentDialogueLevelUp::OnPanelHidden(Panel& panel) {
    // The manager reports other panels too, and their hiding must not end the step.
    if (&panel == LevelUpPanelRef()) Complete();
}

// What celebrates comes first.
void StoryMomentDialogueLevelUp::TriggerMoment() {
    // A repeated trigger restarts the wait, so the words don't come twice.
    delayedDialogue.Stop();
    CVLog::LogFormat("Trigger dialogue moment: ({0}){1}", Time::Game(), momentId);
    // Without a dialogue nothing is said and nothing completes here; the step then ends when the
    // panel is hidden.
    if (!dialogue.empty()) delayedDialogue = StartTask(SayLater());
}

Task StoryMomentDialogueLevelUp::SayLater() {
    co_await RealSeconds(2);
    // Modal whatever the first page asks for, since the level-up panel may still be open.
    SayDialogue(true);
}

void StoryMomentDialogueLevelUp::TriggerComplete() {
    if (PanelManager* panels = PanelManager::Instance())
        panels->onPanelHidden.Remove(this, &StoryMomentDialogueLevelUp::OnPanelHidden);
    StoryMomentDialogue::TriggerComplete();
}

}  // namespace game
