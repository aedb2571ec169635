/*
 * Fits the grid of a category to the current configuration: it shows or hides the side areas,
 * places the grid's area, then picks columns and rows for the resizer. SetLayout does the full
 * pass on enabling, on a new configuration and when the category's size changes, while
 * SetCellCount redoes only the choice of columns and rows. Margins and the row's reach change
 * relative to a remembered state, so repeated passes don't add up.
 */
#include "game/ui/scroll/InventoryShopPanelConfigurator.h"

#include "engine/content/ComponentTypes.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryShopPanelConfigurator)

namespace {

constexpr int fewestRows = 2;     // a single one would make towers of its cells
constexpr int fewestColumns = 3;  // with two, cells would be larger than the preview

// How many it takes when each holds so many.
int LinesFor(int cells, int each) {
    // Rounds up: 9 cells at 4 each give (9 + 3) / 4 = 3. `each` must be above 0.
    return (cells + each - 1) / each;
}

}  // namespace

void InventoryShopPanelConfigurator::SetConfiguration(PanelConfigurations panelConfig, int cells, bool expand,
                                                      int newPadding, float aspectRatio) {
    currentConfig = panelConfig;
    cellCount = cells;
    expandCellsToFill = expand;
    padding = newPadding;
    forceAspectRatio = aspectRatio;
    SetLayout();
}

void InventoryShopPanelConfigurator::OnAfterFrame() {
    if (categoryContainer->Size() != room) SetLayout();
}

void InventoryShopPanelConfigurator::SetLayout() {
    room = categoryContainer->Size();
    using enum PanelConfigurations;
    const bool subCategories = currentConfig == AllShowing || currentConfig == SubCategoriesNoPreview;
    const bool preview = currentConfig == AllShowing || currentConfig == NoSubCategory;
    subCategoryParent->SetActive(subCategories);
    // ArrangeCells reads this active state to choose its columns, so it has to be set first.
    previewParent->SetActive(preview);
    const bool across = subCategories && preview && IsNarrow();
    // A row that stands across leaves the grid the whole area. AnchorToCentre also measures
    // heightOffset, which PutRowAcross needs next.
    subCategories && !across ? AnchorToBottom() : AnchorToCentre();
    PutRowAcross(across);
    ArrangeCells();

    // `padding` goes to the sides in each configuration, but between the cells only for
    // CustomCards.
    const auto around = static_cast<float>(padding), above = currentConfig == CustomCards ? around : 0;
    contentGridLayout->SetPadding({around, above, around, above});
    contentGridLayout->SetGap({above, above});
    contentGridCellResizer->SetForcedAspectRatio(forceAspectRatio);
    contentGridCellResizer->Resize();
}

void InventoryShopPanelConfigurator::SetCellCount(int to) {
    if (std::exchange(cellCount, to) == to) return;
    ArrangeCells();
    contentGridCellResizer->Resize();
}

void InventoryShopPanelConfigurator::ArrangeCells() {
    const bool cards = currentConfig == PanelConfigurations::CustomCards;
    int columns = cards                         ? horizontalCellCountCards
                  : previewParent->ActiveSelf() ? horizontalCellCountPreview
                                                : horizontalCellCountNoPreview;
    int rows = verticalCellCountCards;
    if (expandCellsToFill && cellCount <= columns) {
        columns = std::max(cellCount, 1);
        rows = 1;
    } else {
        columns = contentGridCellResizer->ColumnsNear(columns);
        if (!cards) {
            rows = std::clamp(LinesFor(cellCount, columns), fewestRows, verticalCellCount);
            // Rather than leave one alone in the last row, or that row empty, things share the rows evenly.
            const int inLastRow = cellCount - (rows - 1) * columns, evenly = LinesFor(cellCount, rows);
            // If ColumnsNear keeps 4 columns, 9 cells make 3 rows with 1 cell in the last, so they
            // become 3 by 3. Without expansion, 3 cells stay at 4 columns, since 2 rows would
            // share them as 2, below fewestColumns.
            if (inLastRow <= 1 && evenly >= fewestColumns && forceAspectRatio <= 0) columns = evenly;
        }
    }
    contentGridLayout->SetColumns(columns);
    contentGridCellResizer->SetHorizontalCellCount(columns);
    contentGridCellResizer->SetVerticalCellCount(rows);
}

bool InventoryShopPanelConfigurator::IsNarrow() const {
    if (row.empty()) return false;
    const float width = Object().Get<Box>()->Size().x;  // none before it is first seen
    return width > 0 && width < leastWidth;
}

void InventoryShopPanelConfigurator::PutRowAcross(bool across) {
    if (row.empty()) return;
    Box& all = *Object().Get<Box>();
    const Vector2 reach = across ? Vector2(all.Size().x - categoryContainer->Size().x, heightOffset) : Vector2(0);
    // Only the difference from the reach applied last is added, so the same reach twice changes
    // nothing and a reach of 0 takes the extension back.
    const Vector2 more = reach - std::exchange(rowReaches, reach);
    if (more == Vector2(0)) return;
    all.Extend(-more.y, 0);
    for (const Ref<Box>& part : row) part->Extend(more.y, more.x);
}

void InventoryShopPanelConfigurator::AnchorToCentre() {
    if (std::exchange(takesAll, true)) return;
    // Has to be measured before the margins change, while the grid's area still leaves room for
    // the row.
    heightOffset = categoryContainer->Size().y - mainSpaceContainer->Size().y - foot;
    mainSpaceContainer->SetMargins(0, 0, 0, foot);
}

void InventoryShopPanelConfigurator::AnchorToBottom() {
    if (std::exchange(takesAll, false)) mainSpaceContainer->SetMargins(0, heightOffset, 0, foot);
}

}  // namespace game
