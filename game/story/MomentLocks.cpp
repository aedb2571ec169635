/*
 * Carries out the locks, hints and hiding that steps of the story ask for. Most paired locks run
 * through Set, which passes the wanted state to the camera, the furnishing, a panel or a shared
 * flag. The larger operations on the HUD are built from these locks, and their order matters where
 * one button has to stay open among locked ones. Nothing here counts or remembers earlier locks,
 * so the latest call decides what is asked for.
 */
#include "game/story/MomentLocks.h"

#include "game/app/util/Feature.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/menu/CatMenu.h"
#include "game/catcare/profile/ProfilePanel.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/visits/RuredVisitContainer.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/hud/SlidingDrawer.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/house/states/State.h"
#include "game/netclient/transport/CVLog.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/shop/offers/SpecialDealBanner.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

namespace {

// Nothing happens in a scene without the owner.
template <class Owner, class Member>
void Put(Owner* owner, Member member, bool to) {
    if (!owner) return;
    // Chosen while compiling: a member function is called with the value, a data member is
    // assigned it. The other branch is dropped, as it wouldn't compile for that kind of member.
    if constexpr (std::is_member_function_pointer_v<Member>)
        (owner->*member)(to);
    else
        owner->*member = to;
}

void LockMap(bool to) {
    if (auto* hud = PanelManager::Find<HUDPanel>())
        to ? hud->LockButtons({HUDPanel::Buttons::Map}) : hud->UnlockButtons({HUDPanel::Buttons::Map});
    // Written even without a HUD, so that exploring from the cat's menu follows the lock of the
    // map in any scene.
    CatMenu::allowed->exploreEnabled = !to;
}

void LockQuests(bool to) {
    if (auto* quests = PanelManager::Find<QuestPopupPanel>()) to ? quests->LockCells() : quests->UnlockCells();
}

void LockDrawer(bool to) {
    SlidingDrawer* drawer = SlidingDrawer::OfHouse();
    if (!drawer) return;
    // Unlocking only lets the button answer again; a drawer that the lock has closed isn't opened
    // here.
    drawer->SlideButton()->SetInteractable(!to);
    // Nothing else closes it.
    if (to && drawer->IsSlideOpen()) drawer->SetSlideState(SlidingDrawer::SlideState::Close);
}

}  // namespace

// Here true means locked for every value of Lock. A new case has to translate that into whatever
// its target expects.
void MomentLocks::Set(Lock lock, bool to) {
    switch (lock) {
        case Lock::Gestures:
            return Put(Camera(), &MasterCamera::LockGestures, to);
        case Lock::RoomView:
            return Put(Camera(), &MasterCamera::lockPlayerInRoom, to);
        case Lock::HouseView:
            return Put(Camera(), &MasterCamera::lockPlayerInPan, to);
        case Lock::CatDrags:
            return Put(Camera(), &MasterCamera::lockRuredDrag, to);
        case Lock::CatTaps:
            return Put(Camera(), &MasterCamera::SetLockRuredTap, to);
        case Lock::FurnitureRemoval:
            return Put(Placement(), &ItemPlacement::LockFurnitureRemoval, to);
        case Lock::FurnitureDone:
            return Put(Placement(), &ItemPlacement::LockFurnitureDone, to);
        case Lock::FurnitureEditing:
            return Put(Placement(), &ItemPlacement::LockFurnitureEditing, to);
        case Lock::CatVisits:
            // This flag belongs to no object of the scene, so it is set without looking for an
            // owner.
            storyLocks->lockCatVisits = to;
            return;
        case Lock::CatInfo:
            // The panel receives false to lock and true to unlock, the reverse of the furnishing
            // locks above. The inventory button below is turned round in the same way.
            return Put(PanelManager::Find<ProfilePanel>(), &ProfilePanel::LockRuredInfo, !to);
        case Lock::Map:
            return LockMap(to);
        case Lock::QuestCells:
            return LockQuests(to);
        case Lock::InventoryButton:
            return Put(HUDPanelRef(), &HUDPanel::ToggleInventoryButton, !to);
        case Lock::SlidingDrawer:
            return LockDrawer(to);
        case Lock::TutorialRoomButtons:
            return Put(HUDPanelRef(), &HUDPanel::LockTutorialRoomButtons, to);
    }
}

// This and the three lookups below ask anew on each call and may return null, so callers test the
// result before using it.
HUDPanel* MomentLocks::HUDPanelRef() {
    return PanelManager::Find<HUDPanel>();
}
QuestPopupPanel* MomentLocks::QuestList() {
    return PanelManager::Find<QuestPopupPanel>();
}
MasterCamera* MomentLocks::Camera() {
    return MasterCamera::Instance();
}
ItemPlacement* MomentLocks::Placement() {
    return ItemPlacement::Instance();
}

// --- The camera, and fingers on the house

void MomentLocks::LockPan() {
    if (MasterCamera* camera = Camera()) camera->LockPan();
}
void MomentLocks::LockTap() {
    if (MasterCamera* camera = Camera()) camera->LockTap();
}
void MomentLocks::LockPinch() {
    if (MasterCamera* camera = Camera()) camera->LockPinch();
}
void MomentLocks::LockRotate() {
    if (MasterCamera* camera = Camera()) camera->LockRotate();
}

// --- Furnishing

void MomentLocks::PointAtFurnishing(FurnishingButton button) {
    ItemPlacement* placement = Placement();
    if (!placement) return;
    // Both flags are written on each call, so Buy takes the hand away from Done, Done takes it
    // from Buy, and None clears both.
    placement->ShowHandOnBuy = button == FurnishingButton::Buy;
    placement->ShowHandOnDone = button == FurnishingButton::Done;
    const auto log = [](std::string_view what, bool to) {
        CVLog::Log(Format("SETTING SHOW HAND ON {0} TO: {1}", what, to ? "True" : "False"), "green");
    };
    log("BUY", placement->ShowHandOnBuy);
    log("DONE", placement->ShowHandOnDone);
}

// --- Cats

void MomentLocks::ForceRoom(const std::string& id) {
    if (RoomSelectionManager* rooms = RoomSelectionManager::Instance()) rooms->ForceSingleRoomID = id;
}
void MomentLocks::EndForcedRoom(const std::string& id) {
    const RoomSelectionManager* rooms = RoomSelectionManager::Instance();
    // If one step forced room "a" and a later one "b", the first step's EndForcedRoom("a") finds
    // "b" and leaves it in force.
    if (rooms && rooms->ForceSingleRoomID == id) ForceRoom("");
}

void MomentLocks::EndWithHouse() {
    *CatMenu::allowed = {};
    *RuredController::lockRandomFurnitureInteraction = false;
    *QuestPopupPanel::ForceHideDetailsPanel = false;
    *RuredVisitContainer::handIsTapping = false;
}

// --- The HUD

void MomentLocks::LockAllButtons() {
    // The quest cells and the drawer are looked up separately, so they are locked even when there
    // is no HUD.
    if (HUDPanel* hud = HUDPanelRef()) hud->LockButtons(HUDPanel::AllButtons());
    LockQuestCells();
    LockInventoryButton();
    LockSlidingDrawer();
}
void MomentLocks::UnlockAllButtons() {
    State::UnlockAllHudButtons();
}

void MomentLocks::HideAllButtons() {
    if (HUDPanel* hud = HUDPanelRef()) hud->HideButtons(false);
}
// The drawer of the visitors goes with them: nobody has heard of it yet.
void MomentLocks::HideAllButtonsPerminently() {
    HUDPanel* hud = HUDPanelRef();
    if (!hud) return;
    hud->HideButtons(true);
    hud->ShowRuredVisitTimer(false);
}
void MomentLocks::ShowAllButtons() {
    HUDPanel* hud = HUDPanelRef();
    if (!hud) return;
    // Also brings back the timer of the visits, which makes this the counterpart of
    // HideAllButtonsPerminently. HideAllButtons doesn't touch that timer.
    hud->ShowButtons(true);
    hud->ShowRuredVisitTimer(true);
}

void MomentLocks::SetHudActive(bool active) {
    if (HUDPanel* hud = HUDPanelRef()) hud->Object().SetActive(active);
    if (QuestPopupPanel* quests = QuestList()) quests->Object().SetActive(active);
}

// Without a HUD nothing changes, not even the quest cells, the drawer or the banner. False asks
// for all buttons to be unlocked, whichever of them were locked before the dimming, so a step that
// wants one to stay locked has to lock it again afterwards.
void MomentLocks::DimHud(bool dims) {
    HUDPanel* hud = HUDPanelRef();
    if (!hud) return;
    hud->ShowOverlay(dims);
    Set(Lock::QuestCells, dims);
    dims ? hud->LockButtons(HUDPanel::AllButtons()) : hud->UnlockButtons(HUDPanel::AllButtons());
    Set(Lock::SlidingDrawer, dims);
    if (SpecialDealBanner* banner = SpecialDealBanner::Find()) banner->LockForFtu = dims;
}

void MomentLocks::EnableHudButtonHighlight(HUDPanel::Buttons button) {
    HUDPanel* hud = HUDPanelRef();
    if (!hud) return;
    DimHud(true);
    // Has to follow DimHud, which locks all buttons, this one included; the other way round, the
    // highlighted button would be locked too.
    hud->UnlockButtons({button});
    hud->ShowButtons();
    // Only the map and the shop get a highlight of their own; another button is merely left
    // unlocked.
    if (button == HUDPanel::Buttons::Map) hud->MapRegionUnlocked(true);
    if (button == HUDPanel::Buttons::Shop) hud->HighLightShop(true);
    // DimHud doesn't set the lock of the inventory button, so it is locked here and opened again
    // in DisableHudButtonHighlight.
    LockInventoryButton();
}

void MomentLocks::DisableHudButtonHighlight(HUDPanel::Buttons button) {
    HUDPanel* hud = HUDPanelRef();
    if (!hud) return;
    // This unlocks all buttons of the HUD, so the highlighted one needs no step of its own.
    DimHud(false);
    if (button == HUDPanel::Buttons::Map) hud->MapRegionUnlocked(false);
    if (button == HUDPanel::Buttons::Shop) hud->HighLightShop(false);
    UnlockInventoryButton();
}

// --- The room of the first touches

void MomentLocks::ConfigureTutorialRoom() {
    Do(tutorialRoom->configure);
}
void MomentLocks::CleanUpTutorialRoom() {
    Do(tutorialRoom->cleanUp);
}

}  // namespace game
