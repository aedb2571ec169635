#pragma once
// The shop for real money: coins, gems, and what is special. Whoever lacks a currency is led here:
//
//     ShopCurrencyPanel::ShowForType(ShopCurrencyType::Gems);

#include "game/economy/catalogue/ShopItemCost.h"
#include "game/shop/StoreTabButton.h"
#include "game/shop/currency/ShopCurrencyButton.h"
#include "game/ui/panels/Panel.h"

namespace game {

class ShopCurrencyPanel : public Panel {
public:
    // Each does nothing in a scene without the shop.
    static void ShowForType(ShopItemCost::CostTypes missing);
    static void ShowForType(ShopCurrencyType type);
    // Shows it with that tab open.
    void SelectTab(int index);

    // --- Bundles, which can be bought once

    static bool HasPurchasedBundle(const std::string& productID);
    static void PurchaseBundle(const std::string& productID);
    void UpdateIAPBundleCells();

    // --- The XP doubler

    static bool CanUnlockXPDoubler();
    // It is offered once, to players who don't have it.
    static bool CanShowXPDoublerOffer();
    static void NoteXPDoublerOffer();
    static void UpdateXPDoubler();

    ShopCurrencyButton* XPDoublerButton() const { return xpDoublerButton.Get(); }
    ShopCurrencyButton* PurrfectBundleButton() const { return purrfectBundleButton.Get(); }
    ShopCurrencyButton* MegaValueBundleButton() const { return megaValueBundleButton.Get(); }

    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Label> title;
    engine::Ref<engine::SceneObject> coinPanel, gemPanel, specialsPanel;  // the pages
    std::string storeTabPrefab = "widgets/MoneyTab";
    engine::Ref<engine::SceneObject> scrollParent;  // of the tabs
    engine::Ref<ShopCurrencyButton> xpDoublerButton, purrfectBundleButton, megaValueBundleButton;
    engine::Ref<engine::Box> coinPurse, gemPurse;  // where coins and gems fly to meanwhile

    BOOST_DESCRIBE_CLASS(ShopCurrencyPanel, (Panel), (),
                         (title, coinPanel, gemPanel, specialsPanel, storeTabPrefab, scrollParent, xpDoublerButton,
                          purrfectBundleButton, megaValueBundleButton, coinPurse, gemPurse),
                         (selectTab))

private:
    static ShopCurrencyPanel* Find();
    void MakeTabs();
    // Coins take the place of the specials once none are left.
    void OpenTab(int index);
    bool HasSpecials() const;
    // Lets rewards fly to the purses of this screen, and then to those behind it again.
    void SwapPurses();
    static engine::Task DropHeaps(engine::Ref<engine::SceneObject> page);

    static constexpr int firstTab = -1;
    int selectTab = firstTab;  // to open next
    std::vector<engine::Ref<StoreTabButton>> tabButtons;
    engine::TaskHandle dropping;
};

}  // namespace game
