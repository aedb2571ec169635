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
#include "game/quests/RuredQuestManager.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/shop/offers/SpecialDealBanner.h"
#include "game/story/hands/PawManager.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

namespace {

void SetLock(bool MasterCamera::*lock, bool to) {
    if (MasterCamera* camera = MasterCamera::Instance()) camera->*lock = to;
}
void SetLock(bool ItemPlacement::*lock, bool to) {
    if (ItemPlacement* placement = ItemPlacement::Instance()) placement->*lock = to;
}

}  // namespace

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

void MomentLocks::LockAllGestures() {
    if (MasterCamera* camera = Camera()) camera->LockGestures(true);
}
void MomentLocks::UnlockAllGestures() {
    if (MasterCamera* camera = Camera()) camera->LockGestures(false);
}
void MomentLocks::LockInRoom() {
    SetLock(&MasterCamera::lockPlayerInRoom, true);
}
void MomentLocks::DisableLockInRoom() {
    SetLock(&MasterCamera::lockPlayerInRoom, false);
}
void MomentLocks::LockInPan() {
    SetLock(&MasterCamera::lockPlayerInPan, true);
}
void MomentLocks::DisableLockInPan() {
    SetLock(&MasterCamera::lockPlayerInPan, false);
}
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
void MomentLocks::LockRuredDrag() {
    SetLock(&MasterCamera::lockRuredDrag, true);
}
void MomentLocks::DisableLockRuredDrag() {
    SetLock(&MasterCamera::lockRuredDrag, false);
}
void MomentLocks::LockRuredTap() {
    if (MasterCamera* camera = Camera()) camera->SetLockRuredTap(true);
}
void MomentLocks::DisableLockRuredTap() {
    if (MasterCamera* camera = Camera()) camera->SetLockRuredTap(false);
}

// --- Furnishing

void MomentLocks::LockFurnitureRemoval() {
    SetLock(&ItemPlacement::LockFurnitureRemoval, true);
}
void MomentLocks::DisableLockFurnitureRemoval() {
    SetLock(&ItemPlacement::LockFurnitureRemoval, false);
}
void MomentLocks::LockFurnitureDone() {
    SetLock(&ItemPlacement::LockFurnitureDone, true);
}
void MomentLocks::DisableLockFurnitureDone() {
    SetLock(&ItemPlacement::LockFurnitureDone, false);
}
void MomentLocks::LockFurnitureEditing() {
    SetLock(&ItemPlacement::LockFurnitureEditing, true);
}
void MomentLocks::DisableLockFurnitureEditing() {
    SetLock(&ItemPlacement::LockFurnitureEditing, false);
}

void MomentLocks::PointAtFurnishing(FurnishingButton button) {
    ItemPlacement* placement = Placement();
    if (!placement) return;
    placement->ShowHandOnBuy = button == FurnishingButton::Buy;
    placement->ShowHandOnDone = button == FurnishingButton::Done;
}

// --- Cats

void MomentLocks::LockRuredVisit() {
    storyLocks->lockCatVisits = true;
}
void MomentLocks::DisableLockRuredVisit() {
    storyLocks->lockCatVisits = false;
}
void MomentLocks::LockRuredInfo() {
    if (auto* profile = PanelManager::Find<ProfilePanel>()) profile->LockRuredInfo(false);
}
void MomentLocks::DisableLockRuredInfo() {
    if (auto* profile = PanelManager::Find<ProfilePanel>()) profile->LockRuredInfo(true);
}

void MomentLocks::ForceRoom(const std::string& id) {
    if (RoomSelectionManager* rooms = RoomSelectionManager::Instance()) rooms->ForceSingleRoomID = id;
}
void MomentLocks::EndForcedRoom(const std::string& id) {
    const RoomSelectionManager* rooms = RoomSelectionManager::Instance();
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
    if (HUDPanel* hud = HUDPanelRef()) hud->LockButtons(HUDPanel::AllButtons());
    LockQuestCells();
    LockInventoryButton();
    LockSlidingDrawer();
}
void MomentLocks::UnlockAllButtons() {
    State::UnlockAllHudButtons();
}
void MomentLocks::LockMapButton() {
    if (HUDPanel* hud = HUDPanelRef()) hud->LockButtons({HUDPanel::Buttons::Map});
    CatMenu::allowed->exploreEnabled = false;
}
void MomentLocks::DisableLockMap() {
    if (HUDPanel* hud = HUDPanelRef()) hud->UnlockButtons({HUDPanel::Buttons::Map});
    CatMenu::allowed->exploreEnabled = true;
}
void MomentLocks::LockQuestCells() {
    if (QuestPopupPanel* quests = QuestList()) quests->LockCells();
}
void MomentLocks::UnlockQuestCells() {
    if (QuestPopupPanel* quests = QuestList()) quests->UnlockCells();
}
void MomentLocks::LockInventoryButton() {
    if (HUDPanel* hud = HUDPanelRef()) hud->ToggleInventoryButton(false);
}
void MomentLocks::UnlockInventoryButton() {
    if (HUDPanel* hud = HUDPanelRef()) hud->ToggleInventoryButton(true);
}

static void SetDrawerInteractable(const HUDPanel* hud, bool to) {
    const SlidingDrawer* drawer =
        hud && hud->SlidingDrawer() ? hud->SlidingDrawer()->GetInChildren<SlidingDrawer>(true) : nullptr;
    if (drawer) drawer->SlideButton()->SetInteractable(to);
}
void MomentLocks::LockSlidingDrawer() {
    SetDrawerInteractable(HUDPanelRef(), false);
}
void MomentLocks::UnlockSlidingDrawer() {
    SetDrawerInteractable(HUDPanelRef(), true);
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
    hud->ShowButtons(true);
    hud->ShowRuredVisitTimer(true);
}

void MomentLocks::SetHudActive(bool active) {
    if (HUDPanel* hud = HUDPanelRef()) hud->Object().SetActive(active);
    if (QuestPopupPanel* quests = QuestList()) quests->Object().SetActive(active);
}

void MomentLocks::DimHud(bool dims) {
    HUDPanel* hud = HUDPanelRef();
    if (!hud) return;
    hud->ShowOverlay(dims);
    dims ? LockQuestCells() : UnlockQuestCells();
    dims ? hud->LockButtons(HUDPanel::AllButtons()) : hud->UnlockButtons(HUDPanel::AllButtons());
    dims ? LockSlidingDrawer() : UnlockSlidingDrawer();
    if (SpecialDealBanner* banner = SpecialDealBanner::Find()) banner->LockForFtu = dims;
}

void MomentLocks::EnableHudButtonHighlight(HUDPanel::Buttons button) {
    HUDPanel* hud = HUDPanelRef();
    if (!hud) return;
    DimHud(true);
    hud->UnlockButtons({button});
    hud->ShowButtons();
    if (button == HUDPanel::Buttons::Map) hud->MapRegionUnlocked(true);
    if (button == HUDPanel::Buttons::Shop) hud->HighLightShop(true);
    LockInventoryButton();
}

void MomentLocks::DisableHudButtonHighlight(HUDPanel::Buttons button) {
    HUDPanel* hud = HUDPanelRef();
    if (!hud) return;
    DimHud(false);
    if (button == HUDPanel::Buttons::Map) hud->MapRegionUnlocked(false);
    if (button == HUDPanel::Buttons::Shop) hud->HighLightShop(false);
    UnlockInventoryButton();
}

TutorialHand* MomentLocks::PointAt(Box* place, float pause) {
    PawManager* paws = PawManager::Instance();
    return paws && place ? paws->PlayTapHandOnUI(*place, {.delay = 0.3f, .pause = pause}) : nullptr;
}

TutorialHand* MomentLocks::PointAt(HUDPanel::Buttons button) {
    const HUDPanel* hud = HUDPanelRef();
    return hud ? PointAt(hud->GetButtonRect(button)) : nullptr;
}

TutorialHand* MomentLocks::PointAtThing(SceneObject& thing) {
    PawManager* paws = PawManager::Instance();
    return paws ? paws->PlayTapHandInWorld(thing) : nullptr;
}

TutorialHand* MomentLocks::PointAtPlace(const Vector3& place) {
    PawManager* paws = PawManager::Instance();
    return paws ? paws->PlayTapHandInWorld(place) : nullptr;
}

void MomentLocks::TakeAway(Ref<TutorialHand>& hand) {
    if (PawManager* paws = PawManager::Instance()) paws->CleanupHand(hand.Get(), true);
    hand = nullptr;
}

void MomentLocks::RemoveHands() {
    if (PawManager* paws = PawManager::Instance()) paws->CleanupAllHands(false);
}

// --- The room of the first touches

void MomentLocks::LockTutorialRoomButtons() {
    if (HUDPanel* hud = HUDPanelRef()) hud->LockTutorialRoomButtons = true;
}
void MomentLocks::UnlockTutorialRoomButtons() {
    if (HUDPanel* hud = HUDPanelRef()) hud->LockTutorialRoomButtons = false;
}
void MomentLocks::ConfigureTutorialRoom() {
    Do(tutorialRoom->configure);
}
void MomentLocks::CleanUpTutorialRoom() {
    Do(tutorialRoom->cleanUp);
}

// --- Quests of the story

RuredQuestFactory* MomentLocks::FindStoryQuest(const std::string& name) {
    if (RuredQuestManager::InstanceIsNull()) return nullptr;
    return RuredQuestManager::Instance()->FindQuestFactory(
        [&](const RuredQuestFactory& factory) { return factory.QuestFactoryID() == name; });
}

void MomentLocks::StartStoryQuest(const std::string& name) {
    RuredQuestFactory* factory = FindStoryQuest(name);
    std::shared_ptr<RuredQuest> quest = factory ? factory->GenerateQuest() : nullptr;
    if (quest) RuredQuestManager::Instance()->Quests().StartQuest(std::move(quest), 0);
}

bool MomentLocks::QuestAlreadyActive(const RuredQuestFactory* factory) {
    const RuredQuest* quest = factory ? RuredQuestManager::Instance()->GetQuest(0) : nullptr;
    return quest && factory->IsQuestFromFactory(quest);
}

}  // namespace game
