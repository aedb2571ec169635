#pragma once
// The screen of every store, inventory and collection: categories at the side, shelves above a grid, and the chosen
// thing large beside it. A new one takes these steps:
//
// 1. content/panels/ThingsPanel.json starts from "use": "widgets/Store". It lists a tab for each category below
//    "CategoryButtons", and the categories in the same order below "Categories".
// 2. Each category is a class derived from InventoryShopPanelCategoryContainer, its cells one from
//    InventoryShopPanelCell with a template that starts from "widgets/StoreCell".
// 3. A panel that does more than show them has a class derived from this one.

#include "game/ui/panels/Panel.h"
#include "game/ui/store/InventoryShopPanelCategoryButton.h"
#include "game/ui/store/InventoryShopPanelCategoryContainer.h"
#include "game/ui/store/InventoryShopPanelPreviewCell.h"
#include "game/ui/store/Shelves.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class InventoryShopBasePanel : public Panel {
public:
    using OnShowDelegate = engine::Action<>;
    using OnSubCategorySelectedDelegate = engine::Action<int>;
    using OnCellSelected = engine::Action<InventoryShopPanelCell*>;

    // Shows it with one of its categories, counted from 0; does nothing if there are fewer. While it is shown, it opens
    // that category the next time.
    void ShowWithCategory(int categoryIndex);
    // The same for the one of that name. False when the scene has none.
    static bool Open(std::string_view panel, int categoryIndex);
    static bool Open(StoreShelf::Place shelf) { return Open("StorePanel", shelf); }
    static bool Open(InventoryShelf::Place shelf) { return Open("InventoryPanel", shelf); }

    // Runs once, at the end of the next show.
    OnShowDelegate onShowDelegate;
    // Each tab, and each piece of furniture that is chosen, until the panel goes.
    OnSubCategorySelectedDelegate SubCategorySelectedDelegate;
    OnCellSelected ItemSelectedDelegate;

    // --- What the player does

    void CategoryButtonPressed(int index);
    void CategorySelected(InventoryShopPanelCategoryContainer& container);
    void SubCategoryButtonPressed(InventoryShopPanelSubCategoryButton* button);
    void ForceSubCategory(int index);
    void MainButtonPressed();
    void SecondaryButtonPressed();
    void CellPressed(InventoryShopPanelCell* cell) { ItemSelectedDelegate(cell); }

    // --- For categories

    // Fills the grid anew, because what it lists has changed.
    void Refresh();
    // See InventoryShopPanelPreviewCell.
    void ConfigurePreviewCell(SpriteWrapper managedSpriteWrapper, const std::string& titleText,
                              const std::string& mainButtonText, const std::string& secondaryButtonText,
                              const std::string& infoText, bool found);

    InventoryShopPanelCategoryContainer* CurrentInventoryCategoryContainer() const {
        return currentInventoryCategoryContainer.Get();
    }
    InventoryShopPanelPreviewCell* PanelPreviewCell() const { return panelPreviewCell.Get(); }
    RuredTextButton* MainButton() const { return mainButton.Get(); }
    engine::Box* SubCategoryButtonParent() const { return subCategoryButtonParent.Get(); }
    InventoryShopPanelSubCategoryButton* SubCategoryButtonPrefab() const { return subCategoryButtonPrefab.Get(); }

    // --- For the introduction, which leads the player through a purchase

    static constexpr int unchanged = -99;  // in place of an index

    // Opens a category, and at the end of the frame lets the player touch only what it says. The cell that it unlocks
    // stays as it was.
    void LockDown(int categoryIndex, bool lockAllCells, int unlockCellIndex, int unlockSubCategoryIndex,
                  bool lockCategoryButtons, bool lockSubCategoryButtons, bool lockMainButton);

    void LockClose() { closeButton->SetInteractable(false); }
    void SetCloseToNormal() { SetClose(false); }
    void HighlightClose() { SetClose(true); }
    void LockMainButton() { mainButton->SetInteractable(false); }
    void UnlockMainButton() { mainButton->SetInteractable(true); }
    void PulseMainButton() { mainButton->SetPulsing(true); }
    void LockAllCategories() { SetCategoriesInteractable(false); }
    void UnlockAllCategories() { SetCategoriesInteractable(true); }
    void LockAllSubCategories();
    void UnlockSubCategory(int index) { subCategoryButtons.at(index)->SetInteractable(true); }

    void ShowFTUHandOnMainButton();
    void ShowFTUHandOnSubCategory(int subCategoryIndex);
    void ShowFTUHandOnFirstCell();
    void PlayTapOnCell(InventoryShopPanelCell* cell);
    void KillHand() { tutorialHand.Remove(); }

    // --- Hooks

    // Empties the screen and forgets who listens to it.
    void InitialiseShopBase();

    void OnCreated() override;
    void OnShow() override;
    void OnHide() override;

protected:
    // What opens a category knows its place. One that isn't there yet keeps it with "null", in both lists.
    std::vector<engine::Ref<InventoryShopPanelCategoryContainer>> containers;
    std::vector<engine::Ref<InventoryShopPanelCategoryButton>> categoryButtons;  // one for each of them
    engine::Ref<InventoryShopPanelCategoryContainer> currentInventoryCategoryContainer;
    engine::Ref<engine::Box> subCategoryButtonParent, cellParent;
    engine::Ref<InventoryShopPanelSubCategoryButton> subCategoryButtonPrefab;
    engine::Ref<CellResizer> buttonGridResizer;  // of the main and the secondary button
    engine::Ref<InventoryShopPanelConfigurator> configurator;
    engine::Ref<InventoryShopPanelPreviewCell> panelPreviewCell;
    engine::Ref<engine::Label> titleText;
    engine::Ref<RuredTextButton> mainButton, secondaryButton;
    engine::Ref<RuredButton> closeButton;

    InventoryShopPanelCategoryContainer::Cells cells;
    InventoryShopPanelCategoryContainer::SubCategoryButtons subCategoryButtons;
    TapHand tutorialHand;

    BOOST_DESCRIBE_CLASS(InventoryShopBasePanel, (Panel), (MainButtonPressed, SecondaryButtonPressed),
                         (containers, categoryButtons, currentInventoryCategoryContainer, subCategoryButtonParent,
                          cellParent, subCategoryButtonPrefab, buttonGridResizer, configurator, panelPreviewCell,
                          titleText, mainButton, secondaryButton, closeButton),
                         ())

private:
    struct Locks {
        bool allCells, categories, subCategories, mainButton;
        int unlockedCell, unlockedSubCategory;
    };
    static engine::Task LockAtFrameEnd(engine::Ref<InventoryShopBasePanel> panel, Locks locks);
    void Lock(const Locks& locks);
    void SetClose(bool pulsing);
    void SetCategoriesInteractable(bool to);

    void ConfigureForCategory(bool populateCategoryButtons);
    void ArrangeGrid();
    // With `clear` what was there disappears at once, and the grid begins at its top.
    void FillCells(bool clear);
    void ClearCells(bool force);
    void ClearSubCategoryButtons();
};

}  // namespace game
