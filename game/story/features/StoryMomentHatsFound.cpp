/*
 * Teaches what to do with a new hat. PrepareMoment makes sure that there is one, picks the cat and
 * the room to lead to, and then either has the hat stored with a few words or opens the inventory
 * at the hats. From there the panel and camera callbacks lock the ways out and move a paw to the
 * cat, until onHatGiven reports a hat on any cat. That sets isGiven, which switches the guidance
 * off, and the cat's thanks complete the step. TriggerComplete gives back what was locked, hidden
 * or forced on the way.
 */
#include "game/story/features/StoryMomentHatsFound.h"

#include "game/app/attention/Occupation.h"
#include "game/app/util/General.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/CatMomentPanel.h"
#include "game/cats/behaviour/DragRured.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/choosing/HatMenu.h"
#include "game/cats/choosing/SelectCatPanel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/hud/InventoryButton.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

static const bool foundHatKnown = StoryMoment::Join<StoryMomentHatsFound>();

bool StoryMomentHatsFound::SomebodyWearsHat() {
    return std::ranges::any_of(PlayerKitties::Instance()->CatCollection(),
                               [](const CatRecord& cat) { return cat->HasHat(); });
}

bool StoryMomentHatsFound::CanBegin() const {
    // Both must hold: nobody is furnishing, and at least one cat at home may wear a hat.
    // OnPanelShown asks again later, since the cats at home can change during the lesson.
    return !Occupation::Is(Doing::Furnishing) && HouseCats::IsAnybodyHome([](const RuredController& cat) {
        return HatManager::CanWearHat(cat.Attributes(), false);
    });
}

void StoryMomentHatsFound::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    // A step that is prepared again must not keep the flag of an earlier run, or OnPanelShown
    // would do nothing.
    isGiven = false;
    HatManager& hats = *HatManager::Instance();
    if (hats.AllOwnedHats().empty()) {
        // The game has ended before anybody said thank you.
        if (SomebodyWearsHat()) return Complete();
        // With no hat in the inventory and none on a cat, the lesson would have nothing to give,
        // so one is added.
        hats.IncreaseHatOwned(hats.CowboyHat());
    }
    if (MasterCamera* camera = Camera()) camera->EnterPanCam(instantly);
    ListenToPanels(true);
    RuredController::onHatGiven->Add(this, &StoryMomentHatsFound::OnHatGiven);
    MasterCamera::onCameraNodeTypeChanged->Add(this, &StoryMomentHatsFound::OnViewChanged);
    FindTarget();
    // Storing needs no choice of a cat, so this way skips the inventory and the panels that are
    // already open. The target has been found before, so its room is forced here, too.
    if (hats.HasSelectedStoreHatOption) return StoreHat();
    // The player looks for a cat already.
    for (const Ref<Panel>& panel : PanelManager::Instance()->ActivePanels())
        if (panel) OnPanelShown(*panel);
    Say(DialogueCharacters::Dive, {useHatDialogue}, {this, &StoryMomentHatsFound::OpenInventory}, useHatDialogue.modal);
}

// With both fields empty, the target is Dive and the room is the one where that cat is found. A
// roomNumber fixes the room whatever the cat, and without a room nothing is forced.
void StoryMomentHatsFound::FindTarget() {
    targetRuredId = ruredId.empty() ? std::string(PlayerKitties::DiveIdentifier) : ruredId;
    // It may have moved. In any other room, no cat could be touched.
    targetRoom = roomNumber.empty() ? HouseCats::FindRoomWithCat(targetRuredId)
                                    : HouseController::Instance()->GetRoom(roomNumber);
    if (targetRoom) ForceRoom(targetRoom->RoomNumber());
}

RuredController* StoryMomentHatsFound::WorldTapTarget() {
    // The cat is looked up when it is first needed and again whenever the reference is empty, so
    // one that was away is found once it is back. For "ANY" the search is skipped: PointAtCat then
    // shows no paw, and LeaveOnly frees all cats in the room.
    if (!worldTapTarget && targetRuredId != IdentifierAny) worldTapTarget = HouseCats::Find(targetRuredId);
    return worldTapTarget.Get();
}

// --- Kept for later

void StoryMomentHatsFound::StoreHat() {
    const HUDPanel* hud = HUDPanelRef();
    ParticleStorms* storms = ParticleStorms::Instance();
    // The storm flies to the inventory button and is left out if that or the HUD is missing. The
    // words below follow in either case, as they are what completes the step.
    if (hud && hud->InventoryButton() && storms)
        storms->SpawnCowboyHatStorm(Utils::General::ScreenCenter(), ParticleStorms::smallCount,
                                    hud->InventoryButton()->Object().Get<Box>());
    SayLater(1, DialogueCharacters::Dive, {storeHatDialogue}, WhenDone(), storeHatDialogue.modal);
}

// --- Used at once

void StoryMomentHatsFound::OpenInventory() {
    const PanelManager& panels = *PanelManager::Instance();
    // An open room or cat selector means that the player is choosing a cat already, and the
    // inventory would get in the way.
    if (!GoesOn() || panels.IsPanelActive<RoomSelectorPanel>() || panels.IsPanelActive<SelectCatPanel>()) return;
    PanelOf<InventoryPanel>()->ShowWithCategory(InventoryShelf::Hats);
}

void StoryMomentHatsFound::OnPanelShown(Panel& panel) {
    // Once a hat is given, panels open as usual and are not locked again.
    if (isGiven) return;
    if (auto* inventory = panel.Object().Get<InventoryPanel>()) {
        TakeAway(tutorialHand);
        constexpr int none = InventoryPanel::unchanged;
        inventory->LockDown(InventoryShelf::Hats, true, 0, none, true, true, false);
        inventory->LockClose();
        // The hand waits for the end of the words before it points at the main button.
        Say(DialogueCharacters::Dive, {dialogueComponents.at(0)},
            {this, [this, inventory] { ShowHandOn(inventory->MainButton()); }}, true);
    }
    // All cats may have left since: then the player must get out again.
    if (!CanBegin()) return;
    if (auto* rooms = panel.Object().Get<RoomSelectorPanel>()) {
        // Without this button the player cannot leave the choice by closing it. It comes back when
        // the panel is hidden, and again in TriggerComplete.
        rooms->CloseButton()->Object().SetActive(false);
        PointAtCat();
    }
    if (auto* cats = panel.Object().Get<SelectCatPanel>()) cats->ConfigureForFTU();
}

void StoryMomentHatsFound::OnPanelHidden(Panel& panel) {
    if (auto* rooms = panel.Object().Get<RoomSelectorPanel>()) {
        rooms->CloseButton()->Object().SetActive(true);
        // The target is looked up when the callback runs, not when the panel closes, so a cat
        // found by then counts.
        Later(0, {this, [this] { LeaveOnly(WorldTapTarget()); }});
    }
    if (auto* cats = panel.Object().Get<SelectCatPanel>()) cats->ReturnToNormal();
}

void StoryMomentHatsFound::OnViewChanged(CameraNode::CameraNodeTypes view) {
    TakeAway(catHand);
    // The old paw goes at every change of view. A new one appears in all views but that of a
    // single cat.
    if (view != CameraNode::CameraNodeTypes::Rured) PointAtCat();
}

void StoryMomentHatsFound::PointAtCat() {
    // After the hat is given there is no cat to point at, so a late change of view brings no paw
    // back.
    const RuredController* cat = isGiven ? nullptr : WorldTapTarget();
    if (!cat) return;
    TakeAway(catHand);
    catHand = PointAtThing(cat->RuredFollowTarget());
}

void StoryMomentHatsFound::LeaveOnly(const RuredController* only) const {
    if (!targetRoom) return;
    for (RuredController* cat : targetRoom->RoomKitties()->KittiesInRoom()) {
        // For example, with three cats in the room and one of them as the target, two become
        // untouchable and lose their hat menus. With no target, all three can be touched.
        const bool isFree = !only || cat == only;
        DragRured::SetTouchable(*cat, isFree);
        if (!isFree && cat->Popups().HatMenu()) cat->Popups().HatMenu()->Object().SetActive(false);
    }
}

// Whichever cat got the hat says thank you, not just the target. The callback keeps its record,
// not the reference to the controller, because it runs later. The flag is set first, so that no
// panel opened in between is locked.
void StoryMomentHatsFound::OnHatGiven(RuredController& cat) {
    isGiven = true;
    PanelOf<InventoryPanel>()->SetCloseToNormal();
    // The player sees it first.
    CatMomentPanel::Afterwards(
        {this, [this, cat = cat.Record()] { Say(cat, {dialogueComponents.at(1)}, WhenDone(), true); }});
}

void StoryMomentHatsFound::TriggerComplete() {
    MasterCamera::onCameraNodeTypeChanged->Remove(this, &StoryMomentHatsFound::OnViewChanged);
    RuredController::onHatGiven->Remove(this, &StoryMomentHatsFound::OnHatGiven);
    ListenToPanels(false);
    TakeAway(tutorialHand);
    TakeAway(catHand);
    // The panels are reset here even if OnPanelHidden has done so, because the step may end while
    // one of them is still open.
    PanelOf<InventoryPanel>()->SetCloseToNormal();
    PanelOf<RoomSelectorPanel>()->CloseButton()->Object().SetActive(true);
    PanelOf<SelectCatPanel>()->ReturnToNormal();
    ForceRoom("");
    // LeaveOnly reaches just the cats in targetRoom, the same ones it restricted before.
    LeaveOnly(nullptr);
    FeatureStep::TriggerComplete();
}

}  // namespace game
