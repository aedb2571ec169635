// What the HUD's buttons open, and how furniture that was placed brings the player back to a shop.

#include "engine/Engine.h"
#include "engine/core/Log.h"
#include "game/app/util/General.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/storage/StorageInfoPanel.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

using namespace engine;

namespace {

// Since he was done with a piece of furniture, the player has found something else to do: he furnishes on, has opened
// another screen, visits a cat, or his finger is busy in the room.
bool PlayerHasGoneOn() {
    // Any one of these is enough to say that he has gone on. With no panel on top, or no camera,
    // that test says nothing and the others decide. A finger that still rests on the screen counts
    // too, so a drag in the room isn't cut short by a shop.
    const Panel* top = PanelManager::Instance()->GetActivePanel();
    const MasterCamera* camera = MasterCamera::Instance();
    return Ask(hudFeatures->furnishes, false) || (top && top->WhatPlayerDoes() != Doing::Furnishing) ||
           (camera && !camera->ShowsRoom()) || !Engine::Current().input.Touches().empty();
}

}  // namespace

void HUDPanel::Open(std::string_view panel) {
    PanelManager* panels = PanelManager::Instance();
    // Without a panel manager nothing happens at all, and the debug menu stays as it is.
    if (!panels) return;
    DebugMenu::Close();
    panels->ShowPanel(panel);
}

// --- Screens

void HUDPanel::ShowShopPanelCurrency(int tab) {
    // This comes before the call to the shop is cleared, so a locked press leaves the notification
    // on.
    if (LockTutorialRoomButtons) return;
    if (hudFeatures->showCurrencyShop) hudFeatures->showCurrencyShop(tab);
    ToggleShopNotification(false);
}
void HUDPanel::ShowPhotoPanel() {
    if (!LockTutorialRoomButtons) Open("TakePhotoPanel");
}
void HUDPanel::ShowMapPanel() {
    // Cleared first, so the map stops calling whether the island's story or the map itself comes
    // next.
    MapRegionUnlocked(false);
    // This question also acts: it begins the story when it is time for it. The map opens only on
    // false, so the two never come up together.
    if (!Ask(hudFeatures->introduceIsland, false)) Open("MapPanel");
}
void HUDPanel::ShowTreatsPanel() {
    InventoryShopBasePanel::Open(InventoryShelf::Treats);
}
void HUDPanel::ShowInventoryPanel() {
    Ask(hudFeatures->ownsCards, false) ? ShowCardCollection() : Open("InventoryPanel");
}
void HUDPanel::ShowCardCollection() {
    InventoryShopBasePanel::Open(InventoryShelf::Cards);
}
void HUDPanel::ShowCardsPanel() {
    if (!LockTutorialRoomButtons) Open("RuredCardsPanel");
}
void HUDPanel::ShowStorePanel() {
    if (LockTutorialRoomButtons) return;
    Open("StorePanel");
    ToggleShopNotification(false);
}
void HUDPanel::ShowStoragePanel() {
    auto* panel = PanelManager::Instance()->GetPanel<StorageInfoPanel>();
    if (panel && !LockTutorialRoomButtons) panel->ShowWithType(StorageInfoPanel::StorageType::Hardware);
}
void HUDPanel::ShowInventoryCatCollectionPanel() {
    if (!LockTutorialRoomButtons) Do(hudFeatures->showInventoryCatCollection);
}
void HUDPanel::ShowInventoryCatCollectionAssignCardPanel() {
    if (!LockTutorialRoomButtons) Do(hudFeatures->showCardGiving);
}
void HUDPanel::ShowCandyStorePanel() {
    if (Utils::General::IsPlacingItem()) return;
    Open("CandyStorePanel");
    Do(hudFeatures->candyStoreShown);
}
void HUDPanel::OnShowNextLevelUnlocks() {
    if (!PlayerLevel::Instance()->HasReachedMaxLevel()) Open("LevelUnlocksPanel");
}

void HUDPanel::ShowRuredAdventuresLeaderboardPanel() {
    HudFeatures& features = *hudFeatures;
    if (!Ask(features.challengeEnabled, false)) return Log::Info("Rozov Evedevevoz Manager: Unavailable or Disabled");
    if (Ask(features.challengeReady, false)) {
        if (!features.showChallenge) Log::Info("Rozov Evedevevoz Leaderboard Panel Unavailable");
        return Do(features.showChallenge);
    }
    // Enabled but not ready: only a player who has entered gets the message below. For others the
    // press does nothing.
    if (!Ask(features.challengeEntered, false)) return;
    MessagePanel::ShowMessage(
        MessagePanel::MessageType::TitleAndMessage,
        {Translation::Get("Panels/Common/Term/OhNo!"), Translation::Get("RuredAdventures/NoInternet/MessageBody")});
}

void HUDPanel::OnCancelTreats() {
    PanelManager& panels = *PanelManager::Instance();
    // Both are hidden, whichever of them the treat had led to, before the feature ends the giving
    // itself.
    for (const char* panel : {"SelectCatPanel", "RoomSelectorPanel"}) panels.HidePanel(panel);
    Do(hudFeatures->cancelTreats);
}

// --- Placing furniture

void HUDPanel::ShowFurniturePurchasePopup(bool show, ShopItem* shopItem, bool purchaseMode) {
    // The method of the same name hides the type inside this class, so the type needs its
    // namespace here.
    game::FurniturePurchasePopup* popup = FurniturePurchasePopup();
    if (!popup) return;
    // Set up before it is shown. A null item skips this, and the popup comes back with what it
    // showed last.
    if (shopItem) popup->Configure(shopItem, purchaseMode);
    popup->Object().SetActive(show);
    if (show && purchaseMode) SwitchCancelAndDoneButtons(false);
}

// The argument has no name since nothing depends on it. The button is only ever switched on here:
// when the condition fails, it keeps the state it had.
void HUDPanel::SwitchCancelAndDoneButtons(bool) {
    if (furnitureConfirmButton && storyQuestions->isFreePlayMomentOrCompletedFTU())
        furnitureConfirmButton->Object().SetActive(true);
}
void HUDPanel::CancelFurniturePressed() {
    Do(hudFeatures->cancelPurchase);
}
void HUDPanel::CancelledFurniturePlacement() {
    // The purchase is cancelled first, so finishPlacement is asked afterwards and may still lead
    // the player back to a shop.
    CancelFurniturePressed();
    ConfirmFurniturePressed();
}
void HUDPanel::EditFurniture() {
    if (!Ask(hudFeatures->furnitureLocked, false)) Do(hudFeatures->editFurniture);
}

// Asking finishPlacement also ends the placement, so ask it once per press. The panel manager runs
// the task, not this panel.
void HUDPanel::ConfirmFurniturePressed() {
    // The HUD may be hidden meanwhile.
    if (Ask(hudFeatures->finishPlacement, false)) PanelManager::Instance()->StartTask(ReturnFromPlacement());
}

Task HUDPanel::ReturnFromPlacement() {
    // All checks come after this wait, so what the player begins within the half second counts as
    // well.
    co_await RealSeconds(0.5f);
    if (!storyQuestions->allTutorialGroupsCompleted() || PlayerHasGoneOn()) co_return;
    // The purchase is asked about first: after a bought piece the store opens, even if the
    // inventory holds more. When neither answer is true, the player stays in the house.
    if (Ask(hudFeatures->placesPurchase, false))
        InventoryShopBasePanel::Open(StoreShelf::Furniture);
    else if (Ask(hudFeatures->hasMoreFurniture, false))
        InventoryShopBasePanel::Open(InventoryShelf::Furniture);
}

}  // namespace game
