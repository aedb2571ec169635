#pragma once
// Arranges a store or an inventory for what it shows: with or without the row of sub-categories, with or without the
// preview, or as an album of cards. On a narrow screen, the row stands above the preview, too. All of it is laid out
// anew when the screen gets another shape.

#include "game/ui/scroll/CellResizer.h"

namespace game {

class InventoryShopPanelConfigurator : public engine::Component {
public:
    enum class PanelConfigurations {
        AllShowing,
        NoSubCategory,
        NoSubCategoryNoPreview,
        SubCategoriesNoPreview,
        CustomCards,
    };
    BOOST_DESCRIBE_NESTED_ENUM(PanelConfigurations, AllShowing, NoSubCategory, NoSubCategoryNoPreview,
                               SubCategoriesNoPreview, CustomCards)

    static constexpr int horizontalCellCountNoPreview = 5, horizontalCellCountPreview = 4;
    static constexpr int verticalCellCount = 3;
    static constexpr int horizontalCellCountCards = 4, verticalCellCountCards = 0;

    // With `expandCellsToFill` few cells become larger. See CellResizer for the shape of cells.
    void SetConfiguration(PanelConfigurations panelConfig, int cellCount, bool expandCellsToFill, int padding,
                          float forceAspectRatio);
    void SetLayout();
    // The grid lists so many things now. Fewer rows of them become higher.
    void SetCellCount(int to);

    // Gives the grid's area all of the category's, or leaves room for the row of sub-categories above it.
    void AnchorToCentre();
    void AnchorToBottom();

    void OnEnabled() override { SetLayout(); }
    void OnAfterFrame() override;

protected:
    PanelConfigurations currentConfig = PanelConfigurations::AllShowing;
    engine::Ref<engine::SceneObject> subCategoryParent, previewParent;
    engine::Ref<engine::Grid> contentGridLayout;
    engine::Ref<CellResizer> contentGridCellResizer;
    engine::Ref<engine::Box> categoryContainer;   // the whole area of a category
    engine::Ref<engine::Box> mainSpaceContainer;  // that of its grid, lower by the row of sub-categories
    std::vector<engine::Ref<engine::Box>> row;    // of the sub-categories, and what stands there with them
    float leastWidth = 0;                         // with less, the row stands above the preview, too
    int cellCount = 0;
    int padding = 0;
    bool expandCellsToFill = false;
    float forceAspectRatio = 0;
    float foot = 0;  // what stands below the grid keeps so much

    BOOST_DESCRIBE_CLASS(InventoryShopPanelConfigurator, (), (SetLayout),
                         (currentConfig, subCategoryParent, previewParent, contentGridLayout, contentGridCellResizer,
                          categoryContainer, mainSpaceContainer, row, leastWidth, cellCount, padding, expandCellsToFill,
                          forceAspectRatio, foot),
                         ())

private:
    void ArrangeCells();
    bool IsNarrow() const;
    // Lets the row reach above the preview, which makes room for it as the category does.
    void PutRowAcross(bool across);

    engine::Vector2 room{0, 0};        // for which it was laid out
    bool takesAll = false;             // the grid has the whole area of the category
    float heightOffset = 0;            // what the row of sub-categories takes of that
    engine::Vector2 rowReaches{0, 0};  // beyond its category
};

}  // namespace game
