/*
 * Keeps a window of places in a collection and moves it by whole pages. Open sets the window
 * without calling refreshCellsDelegate, whereas a turn updates the window and the buttons first,
 * so that the delegate reads the new range.
 */
#include "game/ui/scroll/ScrollViewPagination.h"

#include "engine/content/ComponentTypes.h"
#include "engine/data/Format.h"

namespace game {

REGISTER_COMPONENT(ScrollViewPagination)

void ScrollViewPagination::Open(int count, int place) {
    // With 10 cells a page, Open(23, 14) gives page 1 counted from 0: places 10 to before 20,
    // shown as "2 / 3".
    const int page = place < count ? place / std::max(cellsPerPage, 1) : 0;
    collectionCount = count;
    panelCurrentPage = page + 1;
    panelCatStart = page * cellsPerPage;
    panelCatCount = panelCatStart + cellsPerPage;
    UpdatePageProgress();
}

int ScrollViewPagination::TotalPageCount() const {
    const int each = std::max(cellsPerPage, 1);
    return (collectionCount + each - 1) / each;
}

std::string ScrollViewPagination::GetPageProgress() const {
    // An empty collection has 0 pages but reads "1 / 1".
    return engine::Format("{0} / {1}", panelCurrentPage, std::max(TotalPageCount(), 1));
}

void ScrollViewPagination::UpdatePageProgress() {
    if (currentPage) currentPage->SetText(GetPageProgress());
    if (previousButton) previousButton->SetInteractable(panelCurrentPage > 1);
    if (nextButton) nextButton->SetInteractable(panelCurrentPage < TotalPageCount());
}

void ScrollViewPagination::OnPreviousPage() {
    if (panelCatStart > 0) Turn(-1);
}

void ScrollViewPagination::OnNextPage() {
    // panelCatCount is the window's end and may pass the collection's: on the last page of 23 it
    // is 30, so there is no further turn.
    if (panelCatCount < collectionCount) Turn(1);
}

void ScrollViewPagination::Turn(int pages) {
    panelCatStart += pages * cellsPerPage;
    panelCatCount += pages * cellsPerPage;
    panelCurrentPage += pages;
    UpdatePageProgress();
    if (refreshCellsDelegate) refreshCellsDelegate();
}

}  // namespace game
