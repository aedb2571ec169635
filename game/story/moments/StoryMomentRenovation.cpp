/*
 * Accompanies the renovation of one room and ends with a dialogue. PrepareMoment first lets
 * Recover compare the step with the state of the house, then points at the room's sign and at the
 * buy button of the panel. When the work begins, ShowRush lets the foreman speak, pulses the rush
 * sign and lifts the locks. TriggerMoment speaks the closing words, and TriggerComplete stops the
 * pulse and unsubscribes.
 */
#include "game/story/moments/StoryMomentRenovation.h"

#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/house/renovation/RenovatePanel.h"
#include "game/quests/RuredQuestManager.h"
#include "game/quests/kinds/RenovateRoomQuestFactory.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool renovationKnown = StoryMoment::Join<StoryMomentRenovation>();

RoomManager* StoryMomentRenovation::Room() const {
    return HouseController::FindRoom(roomID);
}

void StoryMomentRenovation::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMomentDialogue::PrepareMoment(firstMomentAfterRestart);
    SetReminderText(GetReminderText(0));
    SetReminderTick(false);
    StartTask(LookAtRoom(roomID));
    const RoomManager* room = Room();
    // Recover stands first in the test, so a step whose goal is reached is triggered even if the
    // room can't be found.
    if (!Recover() || !room) return;
    room->RenovateInfo()->PulseMainImage(true);
    if (auto* panel = PanelManager::Instance()->GetPanel<RenovatePanel>()) {
        panel->lessonRoom = roomID;
        panel->ShowBuyHand();
        panel->renoStartedDelegate.Add(this, &StoryMomentRenovation::OnAnyRenovationStarted);
    }
}

bool StoryMomentRenovation::NeedsMaterial() const {
    const HouseController& house = *HouseController::Instance();
    // A room passes through three states. Before the work NeedsMaterial is true and TakesTime
    // false, during the work it is the other way round, and once renovated both are false.
    return !house.IsRoomRenovated(roomID) && house.GetRenovationStartTime(roomID).IsNever();
}

bool StoryMomentRenovation::TakesTime() const {
    return !NeedsMaterial() && !HouseController::Instance()->IsRoomRenovated(roomID);
}

bool StoryMomentRenovation::Recover() {
    const HouseController& house = *HouseController::Instance();
    const bool hasBegun = !house.GetRenovationStartTime(roomID).IsNever();
    // The goal was reached before the step could listen. The quest at index 0 is completed by
    // force if it is a renovation, and the event is made up for by a direct call.
    if (momentTrigger == MomentTriggers::RoomRenovated && house.IsRoomRenovated(roomID)) {
        auto* quest =
            dynamic_cast<RenovateRoomQuestFactory::RenovateRoomQuest*>(RuredQuestManager::Instance()->GetQuest(0));
        if (quest) quest->ForceComplete();
        TriggerMoment();
        return false;
    }
    // The work is under way but not done: the rush stage is started, and the result stays true, so
    // the sign and the panel are set up as well.
    if (momentTrigger == MomentTriggers::RoomRenovated && !house.IsRoomLocked(roomID) && hasBegun)
        OnRenovationStarted();
    if (momentTrigger == MomentTriggers::RoomRenovateStarted && hasBegun) {
        TriggerMoment();
        return false;
    }
    return true;
}

void StoryMomentRenovation::OnAnyRenovationStarted(const std::string& id) {
    // The delegate passes the id of the room whose work starts, and other rooms mustn't move this
    // step on.
    if (id == roomID) OnRenovationStarted();
}

void StoryMomentRenovation::OnRenovationStarted() {
    tapRoutine = StartTask(ShowRush());
}

Task StoryMomentRenovation::ShowRush() {
    SetReminderTick(true);
    co_await GameSeconds(0.5f);
    if (!dialogueRenovationStarted.empty()) Say(Foreman(), dialogueRenovationStarted, {}, true);
    co_await GameSeconds(0.5f);
    if (const RoomManager* room = Room()) room->RenovateInfo()->PulseRush(true);
    // With two terms or more the second one becomes the reminder. With a single one index 0 is
    // used again.
    SetReminderText(GetReminderText(terms.size() > 1 ? 1 : 0));
    // Nobody has to stand there and watch, or to pay.
    UnlockAllGestures();
    DisableLockInPan();
}

void StoryMomentRenovation::TriggerMoment() {
    const DialoguePanel* panel = DialoguePanel::Instance();
    // Must be read before SayDialogue, whose own words could otherwise be taken for somebody
    // else's.
    const bool someoneSpeaks = panel && panel->Object().ActiveSelf();
    SayDialogue();
    // These words wait for their turn, and the story doesn't.
    if (someoneSpeaks) Complete();
}

void StoryMomentRenovation::TriggerComplete() {
    SetReminderTick(true);
    if (const RoomManager* room = Room()) room->RenovateInfo()->PulseRush(false);
    StoryMomentDialogue::TriggerComplete();
    if (auto* panel = PanelManager::Instance()->GetPanel<RenovatePanel>())
        panel->renoStartedDelegate.Remove(this, &StoryMomentRenovation::OnAnyRenovationStarted);
}

}  // namespace game
