#pragma once
// Moves a scroll view by whole rows or columns of what it shows, for buttons beside it.

#include "engine/interface/ScrollView.h"
#include "game/ui/scroll/CellResizer.h"

namespace game {

class ScrollStepper : public engine::Component {
public:
    // So many further: up, or to the right.
    void StepVertical(int rowCount);
    void StepHorizontal(int columnCount);

    float VerticalNormalizedScrollPos() const { return scrollRect->VerticalPosition(); }
    void SetVerticalNormalizedScrollPos(float to);
    float HorizontalNormalizedScrollPos() const { return scrollRect->HorizontalPosition(); }
    void SetHorizontalNormalizedScrollPos(float to);

    // How many rows are seen at once.
    int VisibleRowCount();

    void OnCreated() override { scrollRect = Object().Get<engine::ScrollView>(); }

protected:
    int visibleRowCount = 1, visibleColumnCount = 1;

    BOOST_DESCRIBE_CLASS(ScrollStepper, (), (), (visibleRowCount, visibleColumnCount), (rows, columns))

private:
    void RefreshLayoutData();

    engine::Ref<engine::ScrollView> scrollRect;
    engine::Ref<CellResizer> cellResizer;
    int rows = 0, columns = 0;
    float normalizedRowStep = 0, normalizedColumnStep = 0;  // 0 when all is seen already
};

}  // namespace game
