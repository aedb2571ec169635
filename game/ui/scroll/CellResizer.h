#pragma once
// Makes the cells of a grid as large as it takes to show so many at once.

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

    void Resize();

    void OnEnabled() override;

protected:
    engine::Ref<engine::Box> contentRect;  // the window on the grid
    engine::Ref<engine::Grid> gridLayoutGroup;
    int verticalCellCount = 1, horizontalCellCount = 1;
    bool nextFrameResize = false;  // once more, for a window that finds its size in the first frame

    BOOST_DESCRIBE_CLASS(CellResizer, (), (),
                         (contentRect, gridLayoutGroup, verticalCellCount, horizontalCellCount, nextFrameResize),
                         (forcedAspectRatio))

private:
    engine::Task ResizeInNextFrame();

    float forcedAspectRatio = 0;
};

}  // namespace game
