/*
 * Links the collection's type, which supplies tabs and cats, to the panel, which keeps the chosen
 * cat, and to the pages of the grid. Selecting a tab turns to the page of the chosen cat; filling
 * the cells then lists that page and chooses a cat on it, which updates the panel, the preview and
 * the button. The list is fetched anew each time, so places in it are only good until the next
 * filling.
 */
#include "game/catcare/collection/InventoryPanelCatCollectionContainer.h"

#include "game/catcare/collection/InventoryCatCollectionCell.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/catcare/collection/InventoryCatCollectionPreviewCell.h"
#include "game/cats/CatPictures.h"
#include "game/ui/scroll/ScrollViewPagination.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryPanelCatCollectionContainer)

namespace {

// Returns the size of the list if there is no cat or it isn't listed; callers have to treat that
// as no place at all.
size_t PlaceOfCat(const CatRecord& cat, const std::vector<CatRecord>& cats) {
    // Once it is found, a cat of the catalogue has another record.
    const auto isIt = [&](const CatRecord& each) { return cat && each->catId == cat->catId; };
    return static_cast<size_t>(std::ranges::find_if(cats, isIt) - cats.begin());
}

}  // namespace

InventoryCatCollectionPanel& InventoryPanelCatCollectionContainer::CatPanel() const {
    return static_cast<InventoryCatCollectionPanel&>(ParentPanel());
}

// --- Tabs and pages

InventoryPanelCatCollectionContainer::SubCategoryButtons InventoryPanelCatCollectionContainer::GetSubCategoryButtons(
    Box& buttonParent) {
    // Kept in the order of the buttons, since a button's index is later used to look up its tab
    // here.
    tabs = CatPanel().Type().Tabs();
    SubCategoryButtons buttons;
    for (const CollectionType::Tab& tab : tabs) {
        auto& button = AddSubCategoryButton(buttons, buttonParent, tab.picture, "");
        if (tab.rarity) button.SetRarity(std::string(EnumName(*tab.rarity)));
    }
    return buttons;
}

int InventoryPanelCatCollectionContainer::PreferredStartingSubCategory() const {
    return static_cast<int>(CatPanel().Type().TabToOpen(CatPanel().RarityToOpen()));
}

std::vector<CatRecord> InventoryPanelCatCollectionContainer::Cats() const {
    // The index may lie beyond the tabs, for instance while there are none; the grid is then
    // empty.
    return tabIndex < tabs.size() ? CatPanel().Type().CatsOn(tabs[tabIndex]) : std::vector<CatRecord>();
}

void InventoryPanelCatCollectionContainer::SubCategorySelected(int index) {
    tabIndex = static_cast<size_t>(index);
    // The player who changes the tab begins with its first cat.
    if (!CatPanel().IsOpening()) CatPanel().FillItems(nullptr);
    TurnTo(CatPanel().SelectedRured(), Cats());
}

void InventoryPanelCatCollectionContainer::TurnTo(const CatRecord& cat, const std::vector<CatRecord>& cats) {
    scrollViewPagination->Open(static_cast<int>(cats.size()), static_cast<int>(PlaceOfCat(cat, cats)));
}

// --- The grid

const InventoryPanelCatCollectionContainer::Cells& InventoryPanelCatCollectionContainer::GetCells(Box&) {
    const std::vector<CatRecord> cats = Cats();
    if (tabIndex < tabs.size()) CatPanel().GetCounts(tabs[tabIndex].rarity);
    ScrollViewPagination& pages = *scrollViewPagination;
    // Cats may have come or gone since the page was opened, and one that was bought stands among the player's own.
    const bool isOther = pages.collectionCount != static_cast<int>(cats.size());
    // Say the chosen cat stood at place 7 and moves to 2 once bought: the number of cats is the
    // same, but the page must follow. If the player merely turns the page, the cat's place still
    // equals chosenPlace and the new page stays open.
    if (isOther || PlaceOfCat(CatPanel().SelectedRured(), cats) != chosenPlace)
        TurnTo(CatPanel().SelectedRured(), cats);

    // Read only after TurnTo, which may have changed the page. panelCatCount is used as the end of
    // the range, not as a length: with a start of 40, an end of 60 and 45 cats, cells 40 to 44 are
    // made.
    const size_t begin = pages.panelCatStart, end = std::min<size_t>(pages.panelCatCount, cats.size());
    for (size_t i = begin; i < end; ++i) {
        const int index = static_cast<int>(i);
        // The index counts through the whole list, not the page. The action holds its own copy of
        // the record, because the list is gone when the cell is pressed.
        NextCell<InventoryCatCollectionCell>().Configure(cats[i], index,
                                                         {this, [this, cat = cats[i], index] { Choose(cat, index); }});
    }
    for (const auto& cell : cells) static_cast<InventoryCatCollectionCell&>(*cell).CheckSprite();
    CatPanel().ShowEmptyMessage(cells.empty());
    // Without cells there is nothing to choose, and the access below would go past the end.
    if (cells.empty()) return cells;
    const size_t chosen = PlaceOfCat(CatPanel().SelectedRured(), cats);
    // On a page from 20 to 40, a cat at place 23 is cell 3; one at place 5, or none, gives cell 0.
    // So turning the page also chooses a cat there. The call ends in Choose.
    cells[begin <= chosen && chosen < end ? chosen - begin : 0]->OnCellSelected();
    return cells;
}

void InventoryPanelCatCollectionContainer::Choose(const CatRecord& cat, int index) {
    for (const auto& cell : cells) cell->Select(false);
    // Must come before the preview is set up, because GetMainButtonTitle asks the panel for the
    // chosen cat instead of taking one.
    CatPanel().FillItems(cat);
    chosenPlace = static_cast<size_t>(index);

    const bool isKnown = CollectionType::IsKnown(*cat);
    CatPanel().ConfigurePreviewCell(GetParameterWrapper(cat, inFull), cat->Name(), GetMainButtonTitle(), "", "",
                                    isKnown);
    auto& preview = static_cast<InventoryCatCollectionPreviewCell&>(*CatPanel().PanelPreviewCell());
    preview.SetTile(static_cast<size_t>(index));
    preview.ConfigurePreviewCellForCatCollection(cat, CatPanel().Type().ShowsCounts());
    ShowMainButton(cat);
    // Turns the place in the list into one on the page, as 23 - 20 = 3. All cells were deselected
    // above, so only this one is marked.
    if (InventoryShopPanelCell* cell = GetCellAtIndex(index - scrollViewPagination->panelCatStart)) cell->Select(true);
}

// --- The button

std::string InventoryPanelCatCollectionContainer::GetMainButtonTitle() const {
    return CatPanel().Type().ButtonFor(CatPanel().SelectedRured()).title;
}

void InventoryPanelCatCollectionContainer::ShowMainButton(const CatRecord& cat) {
    const CollectionType::MainButton button = CatPanel().Type().ButtonFor(cat);
    RuredTextButton& shown = *CatPanel().MainButton();
    // A lent cat has no button, whatever title the type gives.
    shown.Object().SetActive(!button.title.empty() && !CollectionType::IsOnVisitingQuest(*cat));
    shown.Object().Get<Skin>()->SetColors(button.colors);
    shown.SetInteractable(button.interactable);
}

void InventoryPanelCatCollectionContainer::MainButtonPressed() {
    InventoryCatCollectionPanel& panel = CatPanel();
    // Hiding the panel is handed over as an action, so the type decides when it closes.
    if (panel.SelectedRured()) panel.Type().MainButtonPressed(panel.SelectedRured(), {&panel, &Panel::Hide});
}

}  // namespace game
