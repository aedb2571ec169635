#pragma once
// What the player always sees along the edges of the house: level and purses, the buttons that open all other screens,
// and dots that call. The introduction, placing furniture and other features hide, lock and highlight parts of it.
//
//     if (auto* hud = PanelManager::Instance()->GetPanel<HUDPanel>()) hud->HideButtons(false);
//
// HudScreens.h says what its buttons open. What features above it add to it, they hand in: see HudFeatures.h.

#include "engine/core/Interval.h"
#include "engine/interface/Label.h"
#include "game/app/attention/Occupation.h"
#include "game/house/hud/HudScreens.h"
#include "game/house/hud/XPProgress.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class FurniturePurchasePopup;
class InventoryButton;
class ShopItem;

class HUDPanel : public HudScreens {
    using Box = engine::Box;
    using SceneObject = engine::SceneObject;

public:
    // The tiles that open screens, in the order of `buttons`.
    enum class Buttons { Shop, MyStuff, Map, Treats };
    static std::vector<Buttons> AllButtons();

    // --- Showing and hiding. What is hidden for good stays so with ShowButtons(false); the other ways bring it back.

    void ShowButtons();
    void ShowButtons(bool overrideHidePerminently);
    void HideButtons(bool perminent);
    bool HidingButtons() const { return hidingButtons; }

    void ShowPrimaryButtons(bool show);
    void ShowFurnitureButtons(bool show);
    void ShowInventoryButton(bool show);  // and those of storage and cats beside it
    void ShowCameraButton(bool show);
    void ShowRuredVisitTimer(bool show);
    // The time beside the stray leads to its visit, and not to its end.
    void AnnounceStray(bool comes);
    void ToggleButtonPanels(bool on);
    // Dims the house, since the player shall touch one part of the HUD now. Nothing comes in between. Where the HUD
    // makes way for a question or for furniture, the house is bright.
    void ShowOverlay(bool show);

    // --- Locking

    // Both do the same to the buttons of inventory, storage and cats, whatever the list holds.
    void LockButtons(const std::vector<Buttons>& types) { SetInteractable(types, false); }
    void UnlockButtons(const std::vector<Buttons>& types) { SetInteractable(types, true); }
    void SetCameraButtonInteractive(bool interactive);
    void ToggleInventoryButton(bool interactable);  // and those of storage and cats
    void SetCurrencyButtonsEnabled(bool enabled);
    // The timer of cat visits may be skipped before the introduction ends.
    bool OverrideTutorialLockOnSkipButtons = false;

    // --- Calling for attention

    void ToggleShopNotification(bool enable) override;
    void HighLightShop(bool show);
    void MapRegionUnlocked(bool show) override;
    void HighlightMyStuff(bool highlight);
    void HighlightTreat(bool highlight);
    void PulseHurryButton(bool pulse);
    // A number that rises from a button, unless one does already.
    void ShowRewardAmountAboveButton(Buttons button, int count);

    // --- Level and XP

    using XPProgress = game::XPProgress;
    static XPProgress CalculateXP() { return XPProgress::WithinLevel(); }
    static XPProgress CalculateAccumulativeXP() { return XPProgress::SinceFirstLevel(); }
    // Writes it on the level bar for 2 seconds of real time.
    void ShowXP();
    void UpdateLevelBarProgress(int current, int updated, bool overflow);

    // --- Placing furniture

    // What is on offer, and its price. Without an item, the popup keeps the one that it has.
    void ShowFurniturePurchasePopup(bool show, ShopItem* shopItem, bool purchaseMode);
    // Shows the button that ends furnishing, whatever is said, but not in the introduction.
    void SwitchCancelAndDoneButtons(bool canConfirm);
    void CancelFurniturePressed();
    void ConfirmFurniturePressed();
    void CancelledFurniturePlacement();
    void EditFurniture();

    // --- Giving treats

    bool EnableTreatCancelation = true;
    void OnCancelTreats();

    // --- Its parts, for those who point at them or let rewards fly there. None where there is none.

    const std::vector<engine::Ref<RuredButton>>& PrimaryHUDButtons() const { return buttons; }
    RuredButton* Button(Buttons button) const;
    Box* GetButtonRect(Buttons button) const;
    RuredButton* TreatButton() const { return Button(Buttons::Treats); }
    game::InventoryButton* InventoryButton() const { return inventoryButton.Get(); }
    RuredButton* CameraButton() const { return cameraButton.Get(); }
    RuredButton* MiniCardsButton() const { return miniCardsButton.Get(); }
    RuredButton* CancelTreatsButton() const { return cancelTreatsButton.Get(); }
    RuredButton* RuredAdventuresButton() const { return ruredAdventuresButton.Get(); }
    RuredButton* FurnitureShopButton() const { return furnitureShopButton.Get(); }
    RuredButton* FurnitureCancelButton() const { return furnitureCancelButton.Get(); }
    RuredButton* FurnitureConfirmButton() const { return furnitureConfirmButton.Get(); }
    game::FurniturePurchasePopup* FurniturePurchasePopup() const { return furniturePurchasePopup.Get(); }
    Box* CoinBar() const { return coinBar.Get(); }
    Box* GemBar() const { return gemBar.Get(); }
    Box* RibbonBar() const { return ribbonBar.Get(); }
    Box* CandyBar() const { return candyBar.Get(); }
    SceneObject* SlidingDrawer() const { return slidingDrawer.Get(); }
    SceneObject* SpecialDealContainer() const { return specialDealContainer.Get(); }
    SceneObject* XPDoubler() const { return xpDoubler.Get(); }
    SceneObject* ChestHud() const { return chestHud.Get(); }
    SceneObject* ChestHudGroup() const { return chestHudGroup.Get(); }

    void OnFirstFrame() override;
    void OnFrame() override;

protected:
    engine::Ref<Box> coinBar, gemBar, ribbonBar, candyBar;
    engine::Ref<RuredButton> addCoinButton, addGemButton;

    std::vector<engine::Ref<RuredButton>> buttons;
    engine::Ref<game::InventoryButton> inventoryButton;
    engine::Ref<RuredButton> storageButton, catsButton, cameraButton, settingsButton, miniCardsButton;
    engine::Ref<RuredButton> cancelTreatsButton, ruredAdventuresButton, hurryButton;
    engine::Ref<SceneObject> mainButtonPanel, notificationShop, notificationMap;
    engine::Ref<engine::Label> notificationMapCount;
    std::string rewardAmount;  // a template

    engine::Ref<SceneObject> furnitureButtonPanel;
    engine::Ref<RuredButton> furnitureCancelButton, furnitureConfirmButton, furnitureShopButton, editButton;
    engine::Ref<game::FurniturePurchasePopup> furniturePurchasePopup;
    engine::Ref<SceneObject> offers;

    engine::Ref<SceneObject> overlay, specialDealContainer, slidingDrawer, xpDoubler, chestHud, chestHudGroup;
    engine::Ref<engine::Label> randomRuredTime;
    engine::Ref<engine::SceneObject> leavesIn;  // words before that time

    BOOST_DESCRIBE_CLASS(HUDPanel, (HudScreens),
                         (CancelFurniturePressed, ConfirmFurniturePressed, CancelledFurniturePlacement, EditFurniture,
                          OnCancelTreats),
                         (coinBar, gemBar, ribbonBar, candyBar, addCoinButton, addGemButton, buttons, inventoryButton,
                          storageButton, catsButton, cameraButton, settingsButton, miniCardsButton, cancelTreatsButton,
                          ruredAdventuresButton, hurryButton, mainButtonPanel, notificationShop, notificationMap,
                          notificationMapCount, rewardAmount, furnitureButtonPanel, furnitureCancelButton,
                          furnitureConfirmButton, furnitureShopButton, editButton, furniturePurchasePopup, offers,
                          overlay, specialDealContainer, slidingDrawer, xpDoubler, chestHud, chestHudGroup,
                          randomRuredTime, leavesIn),
                         (hidingButtons))

private:
    void SetInteractable(const std::vector<Buttons>& types, bool to);
    void Highlight(Buttons button, bool show, bool pulse);
    void RefreshOverlay();
    void RefreshCancelTreats();

    // In a room, its furniture can be moved.
    void ShowEditButton();
    void Refresh();
    void RefreshVisitTimer();
    void RefreshChallenge();
    // Challenge, cards and chests lie where furniture is offered, and lead away from whoever chooses a room or a cat.
    static bool GivesWay();

    engine::Interval refresh{0.3f, 0.3f};
    bool hidingButtons = false, hidePerminently = false, isDim = false, gaveWay = false;
    bool showsVisitTimer = true;
    Occupation ledByPaw;
};

}  // namespace game
