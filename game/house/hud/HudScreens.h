#pragma once
// What the buttons of the HUD open. It knows screens by their names, and those that need more than showing through
// HudFeatures.h. A screen that isn't there doesn't open.

#include "game/ui/panels/Panel.h"

namespace game {

class HudScreens : public Panel {
public:
    void ShowSettingsPanel() { Open("SettingsPanel"); }
    void ShowShopPanelCurrency(int tab);
    void ShowCoinShop() { ShowShopPanelCurrency(0); }
    void ShowGemShop() { ShowShopPanelCurrency(1); }
    void ShowPhotoPanel();
    void ShowMapPanel();
    void ShowTreatsPanel();
    void ShowInventoryPanel();
    void ShowCardCollection();
    void ShowCardsPanel();
    void ShowMyStuffPanel() { Open("MyStuffPanel"); }
    void ShowStorePanel();
    void ShowStoragePanel();
    void ShowInventoryCatCollectionPanel();
    void ShowInventoryCatCollectionAssignCardPanel();
    void ShowCandyStorePanel();
    void ShowRuredAdventuresLeaderboardPanel();
    void OnShowNextLevelUnlocks();

    // While the story is in a room, most screens stay closed.
    bool LockTutorialRoomButtons = false;

    // Call the player to the shop and to the map, until he has seen them.
    virtual void ToggleShopNotification(bool enable) = 0;
    virtual void MapRegionUnlocked(bool show) = 0;

    BOOST_DESCRIBE_CLASS(HudScreens, (Panel),
                         (ShowSettingsPanel, ShowCoinShop, ShowGemShop, ShowPhotoPanel, ShowMapPanel, ShowTreatsPanel,
                          ShowInventoryPanel, ShowCardCollection, ShowCardsPanel, ShowMyStuffPanel, ShowStorePanel,
                          ShowStoragePanel, ShowInventoryCatCollectionPanel, ShowInventoryCatCollectionAssignCardPanel,
                          ShowCandyStorePanel, ShowRuredAdventuresLeaderboardPanel, OnShowNextLevelUnlocks),
                         (), ())

private:
    static void Open(std::string_view panel);
};

}  // namespace game
