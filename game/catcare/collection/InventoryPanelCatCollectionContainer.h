#pragma once
// The grid of the cat collection: a tab for each rarity, and the cats of the open one, page by page. What is listed,
// and what the button does, is up to the type for which the collection is open.

#include "game/catcare/collection/CollectionType.h"
#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

namespace game {

class InventoryCatCollectionPanel;
class ScrollViewPagination;

class InventoryPanelCatCollectionContainer : public InventoryShopPanelCategoryContainer {
public:
    SubCategoryButtons GetSubCategoryButtons(Box& buttonParent) override;
    int PreferredStartingSubCategory() const override;
    void SubCategorySelected(int index) override;
    const Cells& GetCells(Box& cellParent) override;

    std::string GetMainButtonTitle() const override;
    void MainButtonPressed() override;

protected:
    engine::Ref<ScrollViewPagination> scrollViewPagination;
    BOOST_DESCRIBE_CLASS(InventoryPanelCatCollectionContainer, (InventoryShopPanelCategoryContainer), (),
                         (scrollViewPagination), ())

private:
    InventoryCatCollectionPanel& CatPanel() const;
    std::vector<CatRecord> Cats() const;
    // Opens the page with this cat; the first one if the cat isn't there.
    void TurnTo(const CatRecord& cat, const std::vector<CatRecord>& cats);
    void Choose(const CatRecord& cat, int index);
    void ShowMainButton(const CatRecord& cat);

    std::vector<CollectionType::Tab> tabs;
    size_t tabIndex = 0, chosenPlace = 0;  // of the open tab, and of the chosen cat on it
};

}  // namespace game
