/*
 * Leads the player to the treat button, through the inventory and to the cat, and completes once
 * that cat has eaten. PrepareMoment settles which cat is meant and subscribes to camera, panel and
 * cat events; from then on the handlers drive the lesson. An empty targetCatId stands for any cat,
 * and then no room is entered and no cat is singled out, so room and worldTapTarget are checked
 * before use. TriggerComplete ends the subscriptions and lets the cats of the room be touched
 * again.
 */
#include "game/story/moments/StoryMomentGiveCatTreat.h"

#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/quests/RuredQuestFactory.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/story/moments/CatSelector.h"
#include "game/story/moments/CatTouches.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;
using ViewType = CameraNode::CameraNodeTypes;

static const bool giveCatTreatKnown = StoryMoment::Join<StoryMomentGiveCatTreat>();

void StoryMomentGiveCatTreat::PrepareMoment(bool firstMomentAfterRestart) {
    targetCatId = CatSelector::Find(catId);
    // When the selector settles on an id other than the one written in catId, the quest's cat
    // condition is replaced, so that quest and lesson mean the same cat.
    if (RuredQuestFactory* quest = FindStoryQuest(OnStateInitialise.Text("forceRuredQuestOnStart"));
        quest && targetCatId != catId)
        quest->AddOrReplaceCondition(RuredQuest::ConditionType::Cat, targetCatId);
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    SetReminderTick(false);
    SetUpTreats(targetCatId);
    if (!targetCatId.empty()) LookAtRoomOfCat();
    Listen(true);
    // The event tells only of changes, so the present view is passed in once by hand; otherwise no
    // hand would show until the camera moves.
    if (const MasterCamera* camera = Camera()) OnCameraNodeChange(camera->CurrentCamType());
}

void StoryMomentGiveCatTreat::LookAtRoomOfCat() {
    room = HouseCats::FindRoomWithCat(targetCatId);
    if (MasterCamera* camera = Camera(); camera && room) {
        camera->EnterRoomCam(room.Get());
        camera->lockPlayerInRoom = true;
    }
    if (RuredController* cat = HouseCats::Find(targetCatId)) worldTapTarget = cat;
    StartTask(LeaveOnlyThisCat());
}

Task StoryMomentGiveCatTreat::LeaveOnlyThisCat() {
    co_await NextFrame();
    // Either may be missing, as the lookups in LookAtRoomOfCat can fail; then touches stay as they
    // are.
    if (room && worldTapTarget) CatTouches::AllowOnly(*room, worldTapTarget.Get());
}

void StoryMomentGiveCatTreat::Listen(bool on) {
    using Self = StoryMomentGiveCatTreat;
    game::Listen(*MasterCamera::onCameraNodeTypeChanged, this, &Self::OnCameraNodeChange, on);
    game::Listen(*RuredController::onTreatGiven, this, &Self::OnTreatGiven, on);
    game::Listen(*RuredController::onTreatAnimationComplete, this, &Self::OnTreatEaten, on);
    game::Listen(PanelManager::Instance()->onPanelShown, this, &Self::OnPanelShown, on);
    game::Listen(PanelManager::Instance()->onPanelHidden, this, &Self::OnPanelHidden, on);
}

// --- The way to the treat

void StoryMomentGiveCatTreat::OnCameraNodeChange(ViewType type) {
    type == ViewType::Rured ? RemoveHand() : PointAtTreatButton();
}

void StoryMomentGiveCatTreat::OnPanelShown(Panel& panel) {
    // The event comes for other panels too; only one whose object carries the inventory counts.
    if (!panel.Object().Get<InventoryPanel>()) return;
    RemoveHand();
    if (!LockInventoryToTreats()) return;
    tapRoutine = StartTask(PointAtFirstTreat());
    if (HUDPanel* hud = HUDPanelRef()) hud->LockButtons(HUDPanel::AllButtons());
}

Task StoryMomentGiveCatTreat::PointAtFirstTreat() {
    co_await RealSeconds(0.5f);
    // The panel is looked up after the wait, not before, so nothing is held across the half
    // second.
    if (auto* inventory = PanelManager::Instance()->GetPanel<InventoryPanel>()) inventory->ShowFTUHandOnFirstCell();
}

void StoryMomentGiveCatTreat::OnPanelHidden(Panel& panel) {
    auto* inventory = panel.Object().Get<InventoryPanel>();
    if (!inventory) return;
    KillUITap();
    inventory->KillHand();
    inventory->SetCloseToNormal();
    RemoveHand();
    // Closed without a cat in view, the inventory gives way to the next hint: the hand moves to
    // the cat itself. Where any cat will do, there is no single one to point at.
    if (worldTapTarget && !MasterCamera::ShowsCat()) tutorialHand = PointAtThing(worldTapTarget->RuredFollowTarget());
}

// --- The cat eats

bool StoryMomentGiveCatTreat::IsTarget(const RuredController& cat) const {
    return targetCatId.empty() || (cat.Attributes() && cat.Attributes()->catId == targetCatId);
}

void StoryMomentGiveCatTreat::OnTreatGiven(RuredController& cat) {
    if (!IsTarget(cat)) return;
    // These two go before the camera moves below, so that its change of view no longer touches the
    // hand and a second treat doesn't start this again. OnTreatEaten stays subscribed, since it
    // ends the lesson.
    MasterCamera::onCameraNodeTypeChanged->Remove(this, &StoryMomentGiveCatTreat::OnCameraNodeChange);
    RuredController::onTreatGiven->Remove(this, &StoryMomentGiveCatTreat::OnTreatGiven);
    OnTreatIsGiven();
    if (MasterCamera* camera = Camera()) {
        if (camera->CurrentRuredCamRured() != &cat) camera->EnterRuredCam(&cat);
        camera->lockPlayerInRoom = true;
        camera->SetLockPlayerInRured(true);
        camera->lockRuredDrag = true;
        camera->SetLockRuredTap(true);
    }
}

void StoryMomentGiveCatTreat::OnTreatEaten(RuredController& cat) {
    if (!IsTarget(cat)) return;
    UnlockAllGestures();
    Complete();
    // Cats stay locked until a later step frees them.
    if (MasterCamera* camera = Camera()) {
        camera->lockPlayerInRoom = false;
        camera->SetLockPlayerInRured(false);
        camera->lockRuredDrag = true;
        camera->SetLockRuredTap(true);
    }
}

void StoryMomentGiveCatTreat::TriggerComplete() {
    StoryMoment::TriggerComplete();
    RemoveHand();
    Listen(false);
    if (QuestPopupPanel* quests = QuestList()) quests->UnlockDetails();
    if (room) CatTouches::AllowAll(*room);
}

}  // namespace game
