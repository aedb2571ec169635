#pragma once
// Makes the cells of a grid as large as it takes to show so many at once, whenever the window on it changes its size.

#include "engine/interface/Grid.h"

namespace game {

class CellResizer : public engine::Component {
public:
    int VerticalCellCount() const { return verticalCellCount; }
    void SetVerticalCellCount(int to) { verticalCellCount = to; }
    int HorizontalCellCount() const { return horizontalCellCount; }
    void SetHorizontalCellCount(int to) { horizontalCellCount = to; }
    // The height of a cell for each unit of its width; 0: as the vertical count says.
    void SetForcedAspectRatio(float to) { forcedAspectRatio = to; }

    // The number of columns nearest to this one with which cells are neither too narrow nor too wide.
    int ColumnsNear(int wanted) const;

    void Resize();

    void OnEnabled() override;
    void OnAfterFrame() override;

protected:
    engine::Ref<engine::Box> contentRect;  // the window on the grid
    engine::Ref<engine::Grid> gridLayoutGroup;
    int verticalCellCount = 1, horizontalCellCount = 1;
    bool nextFrameResize = false;     // once more, for a window that finds its size in the first frame
    float narrowest = 0, widest = 0;  // how wide cells should be; 0: any width
    int cellsAtOnce = 0;              // so many are always seen whole, whatever shape cells are forced into

    BOOST_DESCRIBE_CLASS(CellResizer, (), (),
                         (contentRect, gridLayoutGroup, verticalCellCount, horizontalCellCount, nextFrameResize,
                          narrowest, widest, cellsAtOnce),
                         (forcedAspectRatio))

private:
    engine::Task ResizeInNextFrame();
    // The size that each cell gets.
    engine::Vector2 Share(int columns, int rows) const;

    float forcedAspectRatio = 0;
    engine::Vector2 room{0, 0};  // of the window, as it was last
};

}  // namespace game
