/*
 * Answers the buttons of the HUD by opening a screen by its name, a shelf of the shop and
 * inventory panel, or whatever a feature has put into hudFeatures. Many handlers first look at
 * LockTutorialRoomButtons and return without any effect while it is set. Those for shop and map
 * also end the notification that called the player there, through virtual methods that the derived
 * panel supplies. Questions to features fall back to false when nobody has filled them in.
 */
#include "game/house/hud/HudScreens.h"

#include "engine/core/Log.h"
#include "game/app/attention/Occupation.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/storage/StorageInfoPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

using namespace engine;

void HudScreens::Open(std::string_view panel) {
    PanelManager* panels = PanelManager::Instance();
    if (!panels) return;
    DebugMenu::Close();
    panels->ShowPanel(panel);
}

void HudScreens::ShowShopPanelCurrency(int tab) {
    if (LockTutorialRoomButtons) return;
    if (hudFeatures->showCurrencyShop) hudFeatures->showCurrencyShop(tab);
    ToggleShopNotification(false);
}
void HudScreens::ShowPhotoPanel() {
    if (!LockTutorialRoomButtons) Open("TakePhotoPanel");
}
void HudScreens::ShowMapPanel() {
    MapRegionUnlocked(false);
    if (!Ask(hudFeatures->introduceIsland, false)) Open("MapPanel");
}
void HudScreens::ShowTreatsPanel() {
    InventoryShopBasePanel::Open(InventoryShelf::Treats);
}
void HudScreens::ShowInventoryPanel() {
    Ask(hudFeatures->ownsCards, false) ? ShowCardCollection() : Open("InventoryPanel");
}
void HudScreens::ShowCardCollection() {
    InventoryShopBasePanel::Open(InventoryShelf::Cards);
}
void HudScreens::ShowCardsPanel() {
    if (!LockTutorialRoomButtons) Open("RuredCardsPanel");
}
void HudScreens::ShowStorePanel() {
    if (LockTutorialRoomButtons) return;
    Open("StorePanel");
    ToggleShopNotification(false);
}
void HudScreens::ShowStoragePanel() {
    auto* panel = PanelManager::Instance()->GetPanel<StorageInfoPanel>();
    if (panel && !LockTutorialRoomButtons) panel->ShowWithType(StorageInfoPanel::StorageType::Hardware);
}
void HudScreens::ShowInventoryCatCollectionPanel() {
    // The null pointer names no cat, so the collection opens on the one that he looked at last.
    if (!LockTutorialRoomButtons) Do(hudFeatures->showInventoryCatCollection, nullptr);
}
void HudScreens::ShowInventoryCatCollectionAssignCardPanel() {
    if (!LockTutorialRoomButtons) Do(hudFeatures->showCardGiving);
}
void HudScreens::ShowCandyStorePanel() {
    // While something needs the house the store stays closed, and candyStoreShown isn't told
    // either.
    if (Occupation::NeedsHouse()) return;
    Open("CandyStorePanel");
    Do(hudFeatures->candyStoreShown);
}
void HudScreens::OnShowNextLevelUnlocks() {
    // At the last level there is nothing left to unlock, so the press is ignored.
    if (!PlayerLevel::Instance()->HasReachedMaxLevel()) Open("LevelUnlocksPanel");
}

void HudScreens::ShowRuredAdventuresLeaderboardPanel() {
    HudFeatures& features = *hudFeatures;
    if (!Ask(features.challengeEnabled, false)) return Log::Info("Rozov Evedevevoz Manager: Unavailable or Disabled");
    if (Ask(features.challengeReady, false)) {
        // The log only explains why no screen appears: an empty function does nothing in the next
        // line.
        if (!features.showChallenge) Log::Info("Rozov Evedevevoz Leaderboard Panel Unavailable");
        return Do(features.showChallenge);
    }
    if (!Ask(features.challengeEntered, false)) return;
    MessagePanel::ShowMessage(
        MessagePanel::MessageType::TitleAndMessage,
        {Translation::Get("Panels/Common/Term/OhNo!"), Translation::Get("RuredAdventures/NoInternet/MessageBody")});
}

}  // namespace game
