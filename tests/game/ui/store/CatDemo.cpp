/*
 * Fills a store panel with the cats of one rarity, page by page. SubCategorySelected picks the
 * rarity and sets the pages back to the first, GetCells then makes the cells of the current page,
 * and a tap on a cell leads to Choose, which marks it and fills the preview. The
 * ScrollViewPagination holds the state that these steps share, so a rarity must be selected before
 * cells are asked for.
 */
#include "tests/game/ui/store/CatDemo.h"

#include "game/cats/CatCatalogue.h"
#include "game/cats/CatPictures.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatDemoCell)
REGISTER_COMPONENT(CatDemoCategory)

namespace {

// The code of a digit is odd when the digit is: '7' is 55, so a cat whose id ends in 7 is known.
// The id must not be empty.
bool IsKnown(const RuredItem& cat) {
    return cat.CatId().back() % 2 == 1;
}

std::vector<const RuredItem*> CatsOf(Rarity rarity) {
    std::vector<const RuredItem*> cats;
    for (const auto& cat : CatCatalogue::Get().kitties)
        if (cat->Attributes()->rarity == rarity) cats.push_back(cat.get());
    return cats;
}

}  // namespace

void CatDemoCell::Configure(const RuredItem& cat, size_t place, OnCellSelectedDelegate whenChosen) {
    cellSelectedDelegate = std::move(whenChosen);
    SetItemImage(GetParameterWrapper(&cat, asThumbnail));
    SetTile(place);
    SetItemImageColour(!IsKnown(cat));
    nameText->SetText(IsKnown(cat) ? cat.Attributes()->Name() : "Not met yet");
    level->SetActive(IsKnown(cat));
}

const InventoryShopPanelCategoryContainer::Cells& CatDemoCategory::GetCells(Box&) {
    const std::vector<const RuredItem*> cats = CatsOf(rarity);
    // panelCatCount is used as the end of the page, not as its length. With a start of 0, a count
    // of 6 and four cats, the loop stops at 4.
    const int end = std::min(pages->panelCatCount, static_cast<int>(cats.size()));
    for (int i = pages->panelCatStart; i < end; ++i) {
        const RuredItem& cat = *cats[i];
        // NextCell runs before its arguments are worked out, so the new cell is already the last
        // one. The index counts within the page, while i counts through the whole rarity.
        NextCell<CatDemoCell>().Configure(
            cat, i, {this, [this, &cat, index = static_cast<int>(cells.size()) - 1] { Choose(cat, index); }});
    }
    return cells;
}

// The buttons follow the order of the enumerators, which lets SubCategorySelected turn a button's
// index straight into a Rarity.
InventoryShopPanelCategoryContainer::SubCategoryButtons CatDemoCategory::GetSubCategoryButtons(Box& buttonParent) {
    SubCategoryButtons buttons;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<Rarity>>(
        [&](auto each) { AddSubCategoryButton(buttons, buttonParent, each.name, "RarityBadges/Badge_", true); });
    return buttons;
}

void CatDemoCategory::SubCategorySelected(int index) {
    rarity = static_cast<Rarity>(index);
    // The numbers must be set before UpdatePageProgress, which shows them.
    pages->collectionCount = static_cast<int>(CatsOf(rarity).size());
    pages->panelCatStart = 0;
    pages->panelCatCount = pages->CellsPerPage();
    pages->panelCurrentPage = 1;
    pages->UpdatePageProgress();
    pages->refreshCellsDelegate = [this] { ParentPanel().Refresh(); };
}

void CatDemoCategory::CategorySelected() {
    // A rarity without cats has no first cell, and nothing is chosen.
    if (InventoryShopPanelCell* first = GetCellAtIndex(0)) first->OnCellSelected();
}

void CatDemoCategory::Choose(const RuredItem& cat, int index) {
    for (int i = 0; i < static_cast<int>(cells.size()); ++i) cells[i]->Select(i == index);
    ParentPanel().ConfigurePreviewCell(GetParameterWrapper(&cat, inFull), cat.Attributes()->Name(), "View", "", "",
                                       IsKnown(cat));
    // Start and index add up to the place that the cell got in GetCells, so preview and cell have
    // the same tile.
    ParentPanel().PanelPreviewCell()->SetTile(static_cast<size_t>(pages->panelCatStart + index));
}

}  // namespace game
