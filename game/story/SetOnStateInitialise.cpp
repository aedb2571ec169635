// All that a step can lock when it is prepared, in this order.

#include "engine/data/ReadValue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/materials/HardwareLimits.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/quests/RuredQuestManager.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/StoryMoment.h"

namespace game {

using namespace engine;

namespace {

// Keeps what the player has of a material within them, so that a step finds what it needs, and no more.
HardwareLimits ReadLimits(const Json& value, const Place& place) {
    HardwareLimits limits;
    ReadValue(value, limits, place);
    // std::clamp needs a lower limit that isn't above the upper one. 5 to 3 fails here, while 4 to
    // 4 is allowed and pins the amount. The check runs when content is read, and again when the
    // limits are used.
    if (limits.min > limits.max) place.Fail(value, "the lower limit lies above the upper one");
    return limits;
}

// Adds up amounts, not entries: two pending rewards of 2 and 3 of the material make 5. Other kinds
// of reward don't count, and without a ledger the sum is 0.
int CountInLedger(const std::string& material) {
    int count = 0;
    if (const PendingManager* ledger = PendingManager::Instance())
        for (const PendingItem& item : ledger->PendingItems())
            if (item.rewardType == PlayerReward::Reward::Hardware && item.identifier == material) count += item.amount;
    return count;
}

// Leaves the player's stock alone if the limits don't ask for clamping, if there is no manager or
// if the material is unknown.
void LimitHardware(const Json& value) {
    const HardwareLimits limits = ReadLimits(value, Place("hardwareLimit"));
    HardwareManager* manager = HardwareManager::Instance();
    const MaterialItem* item = manager && limits.clamp ? manager->GetHardwareItem(limits.hardware) : nullptr;
    if (!item) return;
    // A cat may have brought some that the player gets in a moment.
    const int coming = CountInLedger(limits.hardware), owned = manager->GetHardwareCount(item);
    // With limits of 5 to 10, 1 owned and 3 coming, the lower bound is 2: the player gets 2 now
    // and has 5 when the rest arrives. With 8 coming, the bound would be -3 and is raised to 0, so
    // the 1 stays. Someone who owns 12 goes down to 10.
    manager->SetHardware(item, std::clamp(owned, std::max(limits.min - coming, 0), limits.max));
}

// Makes the quest now but only leaves it waiting, where StartStoryQuest starts one. An unknown
// name queues nothing.
void QueueStoryQuest(const std::string& name) {
    if (RuredQuestFactory* factory = MomentQuests::FindStoryQuest(name))
        RuredQuestManager::Instance()->SetPendingQuest(factory->GenerateQuest(), 0);
}

// Fits a lock without parameters to the deed of a line. Such a lock needs neither the step nor the
// value, since Apply has already seen that it is switched on.
template <void (*Deed)()>
void Just(const StoryMoment&, const Json&) {
    Deed();
}

using Locks = MomentLocks;
using Step = const StoryMoment&;
using Value = const Json&;
// Names the third field of a line where the fields are given by position.
constexpr bool always = true;

// Two kinds of line stand here. Most act only when content switches them on, and what they lock
// stays so until something frees it. Those marked as always write their flag at each preparation,
// so a step that doesn't mention one clears it.
constexpr StateSettings::Line whenPrepared[] = {
    {"requiresTutorialRoom", Just<Locks::ConfigureTutorialRoom>},
    {"lockTutorialRoomButtons", Just<Locks::LockTutorialRoomButtons>},
    {"lockAllGestures", Just<Locks::LockAllGestures>},
    {"lockInRoom", Just<Locks::LockInRoom>},
    {"lockInPan", Just<Locks::LockInPan>},
    {"lockPan", Just<Locks::LockPan>},
    {"lockTap", Just<Locks::LockTap>},
    {"lockPinch", Just<Locks::LockPinch>},
    {"lockRotate", Just<Locks::LockRotate>},
    {"lockRuredDrag", Just<Locks::LockRuredDrag>},
    {"lockRuredTap", Just<Locks::LockRuredTap>},
    {"lockFurnitureRemoval", Just<Locks::LockFurnitureRemoval>},
    {"lockFurnitureDone", Just<Locks::LockFurnitureDone>},
    {"lockFurnitureEditing", Just<Locks::LockFurnitureEditing>},
    {"lockAllButtons", Just<Locks::LockAllButtons>},
    {"lockQuestCells", Just<Locks::LockQuestCells>},
    {"lockMap",
     [](Step step, Value) {
         // With "lockQuestCells" in the same step, this line does nothing.
         if (!step.OnStateInitialise.Has("lockQuestCells")) Locks::LockMapButton();
     }},
    {"hideAllButtons", Just<Locks::HideAllButtons>},
    {"hideAllButtonPerminently", Just<Locks::HideAllButtonsPerminently>},
    {"lockRuredVisits", Just<Locks::LockRuredVisit>},
    {"lockRuredInfo", Just<Locks::LockRuredInfo>},
    {"unlockNaturalLevelUp", [](Step, Value) { storyLocks->lockXP = false; }},
    {"unlockNormalQuests",
     [](Step, Value) {
         // Neither table has a setting that turns these quests off again.
         if (!RuredQuestManager::InstanceIsNull()) RuredQuestManager::Instance()->SetPostFtuQuestsEnabled(true);
     }},
    {.name = "forceRuredQuestOnStart",
     .deed =
         [](Step, Value quest) {
             // A step can be prepared for a quest that is already running, for instance after a
             // restart. Asking first keeps it from being started twice.
             if (!MomentQuests::QuestAlreadyActive(MomentQuests::FindStoryQuest(quest)))
                 MomentQuests::StartStoryQuest(quest);
         },
     .check = StateSettings::CheckText},
    {.name = "forceNextRuredQuestOnStart",
     .deed = [](Step, Value quest) { QueueStoryQuest(quest); },
     .check = StateSettings::CheckText},
    {.name = "hardwareLimit",
     .deed =
         [](Step step, Value limits) {
             // A step whose material has been used already can say so. Filling up the stock again
             // would then give the player the same material twice.
             if (step.NeedsMaterial()) LimitHardware(limits);
         },
     .check = [](Value limits, const Place& place) { ReadLimits(limits, place); }},
    {"lockPhotoButton",
     [](Step, Value) {
         if (HUDPanel* hud = Locks::HUDPanelRef()) hud->SetCameraButtonInteractive(false);
     }},
    {"ignoreRestoreReminderText",
     [](Step, Value) {
         if (QuestPopupPanel* quests = Locks::QuestList()) quests->IgnoreNextRestoreReminderText = true;
     }},
    {"ignoreNextCatMenuShow",
     [](Step, Value isOn) {
         // The value is null where content says nothing, and null == true is false. If one step
         // sets true and the next is silent, the flag goes back to false.
         if (MasterCamera* camera = Locks::Camera()) camera->ignoreNextShowCatMenu = isOn == true;
     },
     always},
    {"lockSuitcaseTouch",
     [](Step, Value isOn) {
         // The end of a step has no line for this, so the touch stays locked until the next
         // preparation writes the flag.
         if (MasterCamera* camera = Locks::Camera()) camera->lockSuitcaseTouch = isOn == true;
     },
     always},
    {"lockRandomInteractions",
     [](Step, Value isOn) { *RuredController::lockRandomFurnitureInteraction = isOn == true; }, always},
    {"lockInteractionOnPlacement",
     [](Step, Value isOn) {
         // This one can also be freed earlier, by "unlockInteractionOnPlacement" at the end of the
         // step.
         if (ItemPlacement* placement = Locks::Placement()) placement->LockInteractionOnPlacement = isOn == true;
     },
     always},
    {"enableFocusCameraOnRoom",
     [](Step, Value isOn) {
         if (HouseController* house = HouseController::Instance()) house->ftuReadyToRenovateFY02 = isOn == true;
     },
     always},
};

}  // namespace

SetOnStateInitialise::SetOnStateInitialise() : StateSettings(whenPrepared) {}

}  // namespace game
