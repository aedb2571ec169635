/*
 * Checks how a store arranges its tabs, preview and grid for each kind of category. A test calls
 * SetConfiguration with a layout, a number of cells and spacing, then reads what is active, the
 * room left for the grid, and its columns, rows and cell size. One scene is used throughout a
 * test, so each configuration also has to undo what the one before it did. The last test has a
 * scene of its own, with a row that can become too narrow for the tabs.
 */
#include "game/ui/scroll/InventoryShopPanelConfigurator.h"
#include "tests/engine/interface/InterfaceFixture.h"

namespace game {

using namespace engine;

class StoreLayoutTest : public InterfaceFixture {
protected:
    StoreLayoutTest() {
        Show(R"("Panels": {"PanelManager": {}}, "Store": {
            "InventoryShopPanelConfigurator": {"subCategoryParent": "Tabs", "previewParent": "Preview",
                "contentGridLayout": "Grid", "contentGridCellResizer": "Grid", "categoryContainer": "Category",
                "mainSpaceContainer": "Space"},
            "children": {"Preview": {}, "Category": {"Box": {"width": 800, "height": 600}, "children": {
                "Tabs": {"Box": {"top": 0, "height": 80}},
                "Space": {"Box": {"bottom": 0, "height": 520}, "children": {
                    "Grid": {"Grid": {}, "CellResizer": {"contentRect": "Space", "gridLayoutGroup": "Grid"}}}}}}}})");
    }
    static InventoryShopPanelConfigurator& Store() { return *Object("Store").Get<InventoryShopPanelConfigurator>(); }
};

TEST_F(StoreLayoutTest, ArrangesWhatACategoryShows) {
    using enum InventoryShopPanelConfigurator::PanelConfigurations;
    // The counts follow the layout and the number of cells. With `expand`, three cells fill one
    // row of three; without it, three cells get 4 by 2 and so don't grow as large. 30 cells get 4
    // by 3, of which 12 are seen at once. An empty category still gets 1 by 1, and CustomCards
    // sets no number of rows.
    const struct {
        InventoryShopPanelConfigurator::PanelConfigurations layout;
        int cells;
        bool expand;
        const char* seen;
        float height;
        int columns, rows;
    } cases[] = {
        {AllShowing, 30, false, "tabs preview ", 520, 4, 3},   {NoSubCategory, 30, false, "preview ", 600, 4, 3},
        {NoSubCategoryNoPreview, 12, true, "", 600, 5, 3},     {NoSubCategoryNoPreview, 3, true, "", 600, 3, 1},
        {AllShowing, 5, false, "tabs preview ", 520, 3, 2},    {NoSubCategory, 2, false, "preview ", 600, 4, 2},
        {AllShowing, 9, false, "tabs preview ", 520, 3, 3},    {AllShowing, 3, false, "tabs preview ", 520, 4, 2},
        {SubCategoriesNoPreview, 0, true, "tabs ", 520, 1, 1}, {CustomCards, 9, false, "", 600, 4, 0},
    };
    const Grid& grid = *Object("Grid").Get<Grid>();
    for (const auto& [layout, cells, expand, seen, height, columns, rows] : cases) {
        Store().SetConfiguration(layout, cells, expand, 10, 0);
        const std::string shown = std::string(Object("Tabs").ActiveSelf() ? "tabs " : "") +
                                  (Object("Preview").ActiveSelf() ? "preview " : "");
        EXPECT_EQ(shown, seen);
        // The category is 600 high and the tabs take 80 of it, which leaves 520. No frame has run
        // since the configuration, so the new height must hold at once.
        EXPECT_EQ(Object("Space").Get<Box>()->Size().y, height) << "without tabs the grid has their room, too";
        EXPECT_EQ(grid.Columns(), columns);
        EXPECT_EQ(Object("Grid").Get<CellResizer>()->VerticalCellCount(), rows);
        // The 10 passed above is the padding of two opposite sides in the other layouts;
        // CustomCards uses it on all four sides and between the cells as well.
        const float around = layout == CustomCards ? 10 : 0;
        EXPECT_EQ(grid.Padding(), (Margins{10, around, 10, around}));
        EXPECT_EQ(grid.Gap(), Vector2(around));
        // Zero cells or zero rows must not lead to a division that leaves the grid without a
        // usable size.
        EXPECT_TRUE(grid.Cell().x > 0 && std::isfinite(grid.Cell().y));
    }
}

TEST_F(StoreLayoutTest, FollowsTheShapeOfTheScreen) {
    // Spacing is 0 here, so columns times cell width has to give the full width; any padding would
    // be missing from the product.
    Store().SetConfiguration(InventoryShopPanelConfigurator::PanelConfigurations::AllShowing, 30, false, 0, 0);
    const Grid& grid = *Object("Grid").Get<Grid>();
    for (const float width : {500.f, 1200.f}) {
        Object("Category").Get<Box>()->SetWidth(width);
        Frame(2);
        EXPECT_NEAR(grid.Cell().x * static_cast<float>(grid.Columns()), width, 1) << "all columns are seen";
    }
}

TEST_F(StoreLayoutTest, IsRightFromTheFirstFrameOn) {
    using enum InventoryShopPanelConfigurator::PanelConfigurations;
    const Grid& grid = *Object("Grid").Get<Grid>();
    for (const auto layout : {AllShowing, CustomCards, NoSubCategoryNoPreview}) {
        Store().SetConfiguration(layout, 12, false, 10, 0);
        Frame();
        const Vector2 cell = grid.Cell();
        Frame(10);
        // A size that settled only after some frames would be seen as a jump when the category
        // opens.
        EXPECT_EQ(grid.Cell(), cell);
    }
}

using NarrowStoreTest = InterfaceFixture;

TEST_F(NarrowStoreTest, PutsTheTabsAboveThePreviewWhereTheyWouldBeTooNarrow) {
    using enum InventoryShopPanelConfigurator::PanelConfigurations;
    Show(R"("Panels": {"PanelManager": {}}, "Store": {
        "Box": {"left": 0, "top": 0, "bottom": 0, "width": 1200}, "Row": {"across": "Fill"},
        "InventoryShopPanelConfigurator": {"subCategoryParent": "Tabs", "previewParent": "Preview",
            "contentGridLayout": "Grid", "contentGridCellResizer": "Grid", "categoryContainer": "Category",
            "mainSpaceContainer": "Space", "row": ["Tabs"], "leastWidth": 1000},
        "children": {
            "Category": {"Box": {"grow": 1}, "children": {
                "Tabs": {"Box": {"left": 0, "right": 0, "top": 0, "height": 80}},
                "Space": {"Box": {"left": 0, "right": 0, "top": 80, "bottom": 0}, "children": {
                    "Grid": {"Grid": {}, "CellResizer": {"contentRect": "Space", "gridLayoutGroup": "Grid"}}}}}},
            "Preview": {"Box": {"width": 300}}}})");
    auto& store = *Object("Store").Get<InventoryShopPanelConfigurator>();
    const auto tabs = [] { return Object("Tabs").Get<Box>()->Size().x; };
    store.SetConfiguration(AllShowing, 30, false, 0, 0);
    Frame(2);
    // The category grows into what the preview leaves: 1200 - 300 = 900.
    EXPECT_EQ(tabs(), 900);
    const float height = Object("Preview").Get<Box>()->Size().y;
    Object("Store").Get<Box>()->SetWidth(900);
    Frame(2);
    // The same number for another reason: 900 is below the least width of 1000, and the tabs,
    // which would have only 900 - 300 = 600 in the category, now span the whole store.
    EXPECT_EQ(tabs(), 900);
    EXPECT_EQ(Object("Preview").Get<Box>()->Size().y, height - 80) << "it makes room for them";
    // Reduced by the 80 of the tabs once, not twice: they have left the category, so the space no
    // longer keeps room for them at its top.
    EXPECT_EQ(Object("Space").Get<Box>()->Size().y, height - 80);
    store.SetConfiguration(NoSubCategory, 30, false, 0, 0);
    Frame(2);
    // Still narrow, but without tabs there is nothing to make room for, and the preview gets its
    // full height back.
    EXPECT_EQ(Object("Preview").Get<Box>()->Size().y, height);
    Object("Store").Get<Box>()->SetWidth(1200);
    // Shows the tabs again after the store became wide, so they have to return to their old place
    // in the category, with the space below them.
    store.SetConfiguration(AllShowing, 30, false, 0, 0);
    Frame(2);
    EXPECT_EQ(tabs(), 900);
    EXPECT_EQ(Object("Space").Get<Box>()->Size().y, height - 80);
}

}  // namespace game
