#pragma once
// One category of a store, an inventory or a collection: what the grid lists, and what the buttons do. Each category is
// a class of its own on an object of the panel; InventoryShopBasePanel calls it.
//
//     const Cells& HatsContainer::GetCells(Box&) {
//         for (ShopHatItem* hat : ShopCatalogue::Hats()) NextCell<HatCell>().Configure(*hat);
//         return cells;
//     }

#include "game/ui/scroll/InventoryShopPanelConfigurator.h"
#include "game/ui/store/InventoryShopPanelCell.h"
#include "game/ui/store/InventoryShopPanelSubCategoryButton.h"

namespace game {

class InventoryShopBasePanel;

class InventoryShopPanelCategoryContainer : public engine::Component {
public:
    using Box = engine::Box;
    using Cells = std::vector<engine::Ref<InventoryShopPanelCell>>;
    using SubCategoryButtons = std::vector<engine::Ref<InventoryShopPanelSubCategoryButton>>;
    using PanelConfigurations = InventoryShopPanelConfigurator::PanelConfigurations;

    // --- What a category answers. Only its cells are a must.

    // The panel's title meanwhile.
    virtual std::string ContainerTitle() const;
    // Fills `cells`, each taken with NextCell, and returns them.
    virtual const Cells& GetCells(Box& cellParent) = 0;
    // Makes its tabs, each with AddSubCategoryButton. None: it has no shelves.
    virtual SubCategoryButtons GetSubCategoryButtons(Box&) { return {}; }
    virtual std::string GetMainButtonTitle() const { return ""; }
    virtual std::string GetSecondaryButtonTitle() const { return ""; }  // empty: there is no such button
    virtual void MainButtonPressed() {}
    virtual void SecondaryButtonPressed() {}
    // A tab was pressed. Its cells come next, and then the second call.
    virtual void SubCategorySelected(int) {}
    virtual void SubCategoryFillComplete() {}
    // The panel shows this category now.
    virtual void CategorySelected() {}
    // The tab that is open at first.
    virtual int PreferredStartingSubCategory() const { return 0; }

    // --- For the panel

    // Takes back the cells that are there and fills the grid anew.
    const Cells& InitAndGetCells(Box& cellParent);

    // -1 when it isn't among them; none for a place that no cell has.
    int GetIndexForCell(const InventoryShopPanelCell* cell) const;
    InventoryShopPanelCell* GetCellAtIndex(int index) const;

    // --- How the grid is laid out; see InventoryShopPanelConfigurator

    PanelConfigurations Configuration() const { return configuration; }
    bool ExpandCellsToFit() const { return expandCellsToFit; }
    int GridViewPadding() const { return gridViewPadding; }
    float ForcedAspectRatio() const { return forcedAspectRatio; }

protected:
    InventoryShopBasePanel& ParentPanel() const;

    // Chooses the first cell, if there is one.
    void SelectFirstCell() const;
    // Frames this cell alone.
    void Highlight(const InventoryShopPanelCell* chosen) const;

    // The next cell of the grid. It is as new, whatever it showed before.
    template <class Cell>
    Cell& NextCell() {
        return dynamic_cast<Cell&>(TakeCell());
    }
    // A tab like the panel's template, with the picture that both names make together.
    InventoryShopPanelSubCategoryButton& AddSubCategoryButton(SubCategoryButtons& buttons, Box& buttonParent,
                                                              const std::string& spriteName,
                                                              const std::string& containerName,
                                                              bool showSpecialCat = false) const;

    int maxPoolCount = 100;
    bool keepAlive = true;       // cells that are filled again in the same frame never disappear
    std::string containerTitle;  // a term
    engine::Ref<InventoryShopPanelCell> cellPrefab;
    PanelConfigurations configuration = PanelConfigurations::AllShowing;
    bool expandCellsToFit = false;
    int gridViewPadding = 0;
    float forcedAspectRatio = 0;
    Cells cells;

    BOOST_DESCRIBE_CLASS(InventoryShopPanelCategoryContainer, (), (),
                         (maxPoolCount, keepAlive, containerTitle, cellPrefab, configuration, expandCellsToFit,
                          gridViewPadding, forcedAspectRatio),
                         ())

private:
    InventoryShopPanelCell& TakeCell();

    int poolID = 0;
};

}  // namespace game
