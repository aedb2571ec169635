#pragma once
// Shows a long collection page by page. Its panel says how much there is, and fills the cells from `panelCatStart` to
// before `panelCatCount` whenever `refreshCellsDelegate` is called.

#include <functional>

#include "engine/interface/Label.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class ScrollViewPagination : public engine::Component {
public:
    // --- The panel's

    int collectionCount = 0;
    int panelCatStart = 0, panelCatCount = 0;
    int panelCurrentPage = 1;
    std::function<void()> refreshCellsDelegate;

    // Begins with the page that has this place of the collection; with the first one if there is no such place.
    void Open(int count, int place = 0);

    int CellsPerPage() const { return cellsPerPage; }
    int TotalPageCount() const;
    // "1 / 3"
    std::string GetPageProgress() const;
    // Shows the page's number, and whether there are others on each side.
    void UpdatePageProgress();

    // --- What the buttons do

    void OnPreviousPage();
    void OnNextPage();

protected:
    int cellsPerPage = 10;
    engine::Ref<engine::Label> currentPage;
    engine::Ref<RuredButton> previousButton, nextButton;
    engine::Ref<engine::SceneObject> content;

    BOOST_DESCRIBE_CLASS(ScrollViewPagination, (), (OnPreviousPage, OnNextPage),
                         (cellsPerPage, currentPage, previousButton, nextButton, content), ())

private:
    void Turn(int pages);
};

}  // namespace game
