#pragma once
// The store of the event that is on: all that belongs to it, for candy. At Christmas, the presents fill here.
//
//     PanelManager::Instance()->GetPanel<CandyStorePanel>()->ShowWithSelectedItem(coffin);
//
// Those who know no more than that there is such a store call `rewardFeatures->showCandyStoreAt`.

#include "engine/interface/Skin.h"
#include "game/events/gifts/GiftBoxProgressBar.h"
#include "game/events/seasons/ThemeUIGroup.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

class ShopItem;

class CandyStorePanel : public InventoryShopBasePanel {
public:
    // Opens with this piece of furniture chosen, if it is on sale here.
    void ShowWithSelectedItem(const ShopItem* item);

    // The next time it hides, the map goes, too: something waits for the player in the house.
    bool CanHideMapPanel = false;

    game::GiftBoxProgressBar* GiftBoxProgressBar() const { return giftBoxProgressBar.Get(); }
    // Little presents in place of a price.
    void ShowMiniGiftBoxes(bool show) { miniGiftBoxes->SetActive(show); }

    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::Label> timeRemaining, source;  // how long there is candy, and where it comes from
    engine::Ref<engine::SceneObject> miniGiftBoxes;
    engine::Ref<engine::Skin> panelBackground;
    ThemeUIGroup::List themesUIGroups;
    engine::Ref<game::GiftBoxProgressBar> giftBoxProgressBar;
    engine::Ref<engine::SceneObject> candyBar;
    BOOST_DESCRIBE_CLASS(CandyStorePanel, (InventoryShopBasePanel), (),
                         (timeRemaining, source, miniGiftBoxes, panelBackground, themesUIGroups, giftBoxProgressBar,
                          candyBar),
                         (CanHideMapPanel))

private:
    void UpdateThemeUI(const SpecialEvent* event);
    void ShowGiftBoxBar();
    void ShownWithItem();

    const ShopItem* showWithItemItem = nullptr;
    const SpecialEvent* season = nullptr;  // whose goods they are
};

}  // namespace game
