/*
 * Declares a cell and a category that put cats into the shared store panel, to show and try it
 * without a real shop. The category supplies cells, rarity buttons and titles when the panel asks;
 * each cell hands a tap back through the delegate it got in Configure. The main and secondary
 * buttons do nothing here.
 */
#pragma once
// A category with the catalogue's cats, as CatAlbum.json shows them. The player knows those with an odd number.

#include "engine/interface/Label.h"
#include "game/cats/RuredItem.h"
#include "game/ui/scroll/ScrollViewPagination.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

class CatDemoCell : public InventoryShopPanelCell {
public:
    void Configure(const RuredItem& cat, size_t place, OnCellSelectedDelegate whenChosen);
    // The delegate is set in Configure, so a cell must be configured before it can be selected.
    void OnCellSelected() override { cellSelectedDelegate(); }

protected:
    engine::Ref<engine::Label> nameText;
    engine::Ref<engine::SceneObject> level;

    BOOST_DESCRIBE_CLASS(CatDemoCell, (InventoryShopPanelCell), (), (nameText, level), ())
};

class CatDemoCategory : public InventoryShopPanelCategoryContainer {
public:
    const Cells& GetCells(Box& cellParent) override;
    SubCategoryButtons GetSubCategoryButtons(Box& buttonParent) override;
    std::string GetMainButtonTitle() const override { return "View"; }
    std::string GetSecondaryButtonTitle() const override { return ""; }
    void MainButtonPressed() override {}
    void SecondaryButtonPressed() override {}
    void SubCategorySelected(int index) override;
    void SubCategoryFillComplete() override {}
    void CategorySelected() override;
    int PreferredStartingSubCategory() const override { return 1; }  // the catalogue has no common cats

protected:
    engine::Ref<ScrollViewPagination> pages;

    BOOST_DESCRIBE_CLASS(CatDemoCategory, (InventoryShopPanelCategoryContainer), (), (pages), ())

private:
    // The index is the cell's place on the current page, not in the catalogue.
    void Choose(const RuredItem& cat, int index);

    // Changes with SubCategorySelected, which takes the button's index as its value.
    Rarity rarity = Rarity::Common;
};

}  // namespace game
