/*
 * Drives a shop panel whose content comes from category containers. Choosing a category marks its
 * button, builds the tabs if needed, picks a starting tab and fills the grid with pooled cells;
 * choosing a tab fills it again. currentInventoryCategoryContainer is the shared state: titles,
 * tabs, cells and button presses all go through it. Hiding gives back the cells, drops tabs and
 * delegates and unlocks the categories, but keeps that container for the next opening.
 */
#include "game/ui/store/InventoryShopBasePanel.h"

#include "engine/core/Present.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/ScrollView.h"
#include "game/app/util/CVExtensions.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/OverHouse.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pools/PoolID.h"
#include "game/ui/pools/UIPoolManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryShopBasePanel)

namespace {

template <class List>
bool Has(const List& list, int index) {
    return index >= 0 && index < static_cast<int>(list.size());
}

template <class List, class Item>
int IndexOf(const List& list, const Item* item) {
    // Works together with Has: what isn't in the list gives -1, and Has refuses -1.
    const auto found = std::find(list.begin(), list.end(), item);
    return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

Box& BoxOf(const Component& component) {
    return *component.Object().Get<Box>();
}

}  // namespace

// --- It comes and goes

void InventoryShopBasePanel::OnCreated() {
    // A button's place is also the index of its container. Empty entries are skipped but keep
    // their number: with the second missing, the third still opens containers[2].
    for (int i = 0; i < static_cast<int>(categoryButtons.size()); ++i)
        if (categoryButtons[i]) categoryButtons[i]->onClickHandler.Add(this, [this, i] { CategoryButtonPressed(i); });
    InitialiseShopBase();
}

void InventoryShopBasePanel::InitialiseShopBase() {
    ClearSubCategoryButtons();
    ClearCells(false);
    // Dropped together with the tabs, so listeners last for one showing and must be set again for
    // the next.
    SubCategorySelectedDelegate = {};
    ItemSelectedDelegate = {};
}

void InventoryShopBasePanel::ShowWithCategory(int categoryIndex) {
    if (!Has(containers, categoryIndex)) return;
    // Set before Show, since OnShow opens the container it finds here.
    currentInventoryCategoryContainer = containers[categoryIndex];
    if (OverHouse::Delays(*this)) {
        // Whoever opens it has said already what for, which a panel forgets when it hides.
        PanelManager::Instance()->RemoveActivePanel(*this);
        InitialiseShopBase();
        isBeingPresented = false;
    }
    Show();
}

bool InventoryShopBasePanel::Open(std::string_view panel, int categoryIndex) {
    const Component* found = PanelManager::Find(panel);
    auto* store = found ? found->Object().Get<InventoryShopBasePanel>() : nullptr;
    // A number outside containers opens nothing, yet the result stays true, for it tells only
    // whether such a store was found.
    if (store) store->ShowWithCategory(categoryIndex);
    return store;
}

void InventoryShopBasePanel::OnShow() {
    // An opening without a chosen category takes the first one, so at least one container must be
    // set up; at() throws on an empty list.
    if (!currentInventoryCategoryContainer) currentInventoryCategoryContainer = containers.at(0);
    CategoryButtonPressed(IndexOf(containers, currentInventoryCategoryContainer.Get()));
    onShowDelegate.RunOnce();
}

void InventoryShopBasePanel::OnHide() {
    InitialiseShopBase();
    KillHand();
    UnlockAllCategories();
}

// --- Categories

void InventoryShopBasePanel::CategoryButtonPressed(int index) {
    // Throws for a place outside containers, also for the -1 of IndexOf. ShowWithCategory and
    // LockDown test with Has before they choose.
    CategorySelected(*containers.at(index));
}

void InventoryShopBasePanel::CategorySelected(InventoryShopPanelCategoryContainer& container) {
    for (InventoryShopPanelCategoryButton* button : Present(categoryButtons)) button->Select(false);
    const int place = IndexOf(containers, &container);
    if (Has(categoryButtons, place) && categoryButtons[place]) categoryButtons[place]->Select(true);

    // Compared before the current container is replaced. Having no tabs counts as a change, so
    // after a hide the same category builds them anew; a press on the category already shown keeps
    // its tabs and renews only the cells.
    const bool other = subCategoryButtons.empty() || currentInventoryCategoryContainer != &container;
    if (other) {
        ClearSubCategoryButtons();
        currentInventoryCategoryContainer = &container;
    }
    ConfigureForCategory(other);
    container.CategorySelected();
}

void InventoryShopBasePanel::ConfigureForCategory(bool populateCategoryButtons) {
    InventoryShopPanelCategoryContainer& category = *currentInventoryCategoryContainer;
    titleText->SetText(category.ContainerTitle());
    const std::string secondaryTitle = category.GetSecondaryButtonTitle();
    mainButton->SetText(category.GetMainButtonTitle());
    secondaryButton->SetText(secondaryTitle);
    // An empty secondary title means there is no second button: it is hidden, and the grid has one
    // column instead of two.
    secondaryButton->Object().SetActive(!secondaryTitle.empty());
    buttonGridResizer->SetHorizontalCellCount(secondaryTitle.empty() ? 1 : 2);
    buttonGridResizer->Resize();

    if (populateCategoryButtons) subCategoryButtons = category.GetSubCategoryButtons(*subCategoryButtonParent);
    const int first = category.PreferredStartingSubCategory();
    // A preference outside the tabs, such as -1, selects none, and the cells then come from the
    // fill below alone.
    if (Has(subCategoryButtons, first)) SubCategoryButtonPressed(subCategoryButtons[first].Get());
    FillCells(true);
    // Follows the fill, because the arrangement depends on the number of cells.
    ArrangeGrid();
}

void InventoryShopBasePanel::ArrangeGrid() {
    const InventoryShopPanelCategoryContainer& category = *currentInventoryCategoryContainer;
    configurator->SetConfiguration(category.Configuration(), static_cast<int>(cells.size()),
                                   category.ExpandCellsToFit(), category.GridViewPadding(),
                                   category.ForcedAspectRatio());
    // Without the preview there is more room for tabs, too.
    if (auto* tabs = subCategoryButtonParent->Object().Get<CellResizer>()) tabs->Resize();
}

void InventoryShopBasePanel::SubCategoryButtonPressed(InventoryShopPanelSubCategoryButton* button) {
    if (subCategoryButtons.empty()) return;
    const int tab = IndexOf(subCategoryButtons, button);
    for (const auto& each : subCategoryButtons) each->Select(false);
    button->Select(true);
    // The container must know the tab before FillCells asks it for cells. Listeners hear of the
    // choice when the new cells stand, and SubCategoryFillComplete comes last.
    currentInventoryCategoryContainer->SubCategorySelected(tab);
    FillCells(true);
    SubCategorySelectedDelegate(tab);
    currentInventoryCategoryContainer->SubCategoryFillComplete();
}

void InventoryShopBasePanel::ForceSubCategory(int index) {
    subCategoryButtons.at(index)->ButtonPressed();
}

void InventoryShopBasePanel::ClearSubCategoryButtons() {
    CVExtensions::ClearChildren(subCategoryButtonParent->Object());
    subCategoryButtons.clear();
}

void InventoryShopBasePanel::MainButtonPressed() {
    if (currentInventoryCategoryContainer) currentInventoryCategoryContainer->MainButtonPressed();
}

void InventoryShopBasePanel::SecondaryButtonPressed() {
    if (currentInventoryCategoryContainer) currentInventoryCategoryContainer->SecondaryButtonPressed();
}

// --- Cells

void InventoryShopBasePanel::Refresh() {
    if (currentInventoryCategoryContainer) FillCells(false);
}

void InventoryShopBasePanel::FillCells(bool clear) {
    ClearCells(clear);
    cells = currentInventoryCategoryContainer->InitAndGetCells(*cellParent);
    configurator->SetCellCount(static_cast<int>(cells.size()));
    auto* list = cellParent->Object().GetInParents<ScrollView>(true);
    // A full fill moves the list back to its starting position, while Refresh leaves it where the
    // player has scrolled to.
    if (clear && list) list->SetVerticalPosition(1);
}

void InventoryShopBasePanel::ClearCells(bool force) {
    cells.clear();
    // One cell is enough: the first shown child with a PoolID names the pool's parent, and
    // everything of that parent goes back in one call. Returning there also ends the walk before
    // the children change under it. If no child has a PoolID, nothing is given back.
    for (const SceneObject* cell : cellParent->Object().Children()) {
        // Those that go at the end of this frame have no pool any more.
        const PoolID* pool = cell->Shown() ? cell->Get<PoolID>() : nullptr;
        if (pool) return UIPoolManager::ReturnAllToPool(pool->GetParentInstanceID(), force);
    }
}

void InventoryShopBasePanel::ConfigurePreviewCell(SpriteWrapper managedSpriteWrapper, const std::string& title,
                                                  const std::string& mainButtonText,
                                                  const std::string& secondaryButtonText, const std::string& infoText,
                                                  bool found) {
    panelPreviewCell->ConfigureCell(std::move(managedSpriteWrapper), title, mainButtonText, secondaryButtonText,
                                    infoText, found);
}

// --- Locks

void InventoryShopBasePanel::LockDown(int categoryIndex, bool lockAllCells, int unlockCellIndex,
                                      int unlockSubCategoryIndex, bool lockCategoryButtons, bool lockSubCategoryButtons,
                                      bool lockMainButton) {
    // Choosing the category renews its cells, so it must come before the lock, which would
    // otherwise fall on the old ones. A number outside containers locks the category already
    // shown.
    if (Has(containers, categoryIndex)) CategorySelected(*containers[categoryIndex]);
    // The task runs on PanelManager and not on this panel, which may be gone by the end of the
    // frame; LockAtFrameEnd therefore holds a Ref and tests it after the wait.
    PanelManager::Instance()->StartTask(LockAtFrameEnd(this, {.allCells = lockAllCells,
                                                              .categories = lockCategoryButtons,
                                                              .subCategories = lockSubCategoryButtons,
                                                              .mainButton = lockMainButton,
                                                              .unlockedCell = unlockCellIndex,
                                                              .unlockedSubCategory = unlockSubCategoryIndex}));
}

Task InventoryShopBasePanel::LockAtFrameEnd(Ref<InventoryShopBasePanel> panel, Locks locks) {
    co_await EndOfFrame();
    if (panel) panel->Lock(locks);
}

void InventoryShopBasePanel::Lock(const Locks& locks) {
    for (int i = 0; locks.allCells && i < static_cast<int>(cells.size()); ++i)
        if (i != locks.unlockedCell && cells[i]) cells[i]->SetInteractable(false);
    if (locks.categories) LockAllCategories();
    if (locks.subCategories) LockAllSubCategories();
    // Must follow LockAllSubCategories, which would lock this tab again. With four tabs and
    // unlockedSubCategory 2, tabs 0, 1 and 3 stay locked.
    if (Has(subCategoryButtons, locks.unlockedSubCategory)) UnlockSubCategory(locks.unlockedSubCategory);
    // Set both ways, so a later lock without mainButton frees the button again.
    mainButton->SetInteractable(!locks.mainButton);
}

void InventoryShopBasePanel::SetClose(bool pulsing) {
    closeButton->SetInteractable(true);
    closeButton->SetPulsing(pulsing);
}

void InventoryShopBasePanel::SetCategoriesInteractable(bool to) {
    for (InventoryShopPanelCategoryButton* button : Present(categoryButtons)) button->SetInteractable(to);
}

void InventoryShopBasePanel::LockAllSubCategories() {
    for (const auto& button : subCategoryButtons) button->SetInteractable(false);
}

// --- The introduction's hand

void InventoryShopBasePanel::ShowFTUHandOnMainButton() {
    CVLog::Log("PLAYING HAND ON MAIN BUTTON", "yellow");
    tutorialHand.TapOn(BoxOf(*mainButton));
}

void InventoryShopBasePanel::ShowFTUHandOnSubCategory(int subCategoryIndex) {
    if (!Has(subCategoryButtons, subCategoryIndex)) return;
    SceneObject* hand = tutorialHand.TapOn(BoxOf(*subCategoryButtons[subCategoryIndex]));
    // Above the veil of the introduction.
    if (hand) hand->Add<Canvas>().SetOrder(3);
}

void InventoryShopBasePanel::ShowFTUHandOnFirstCell() {
    // An empty grid shows no hand, and neither does an empty first entry, which PlayTapOnCell
    // passes over.
    if (!cells.empty()) PlayTapOnCell(cells.front().Get());
}

void InventoryShopBasePanel::PlayTapOnCell(InventoryShopPanelCell* cell) {
    if (cell) tutorialHand.TapOn(BoxOf(*cell));
}

}  // namespace game
