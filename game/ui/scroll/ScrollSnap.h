#pragma once
// Lets a list that scrolls sideways come to rest with one of its cells in the middle, larger than the others. It
// stands on the list's content, beside its grid.

#include "engine/interface/Grid.h"
#include "engine/interface/PointerHandler.h"
#include "engine/interface/ScrollView.h"

namespace game {

class ScrollSnap : public engine::Component, public engine::PointerHandler {
public:
    // A finger came down, or was lifted.
    void TouchDown() { done = true; }
    void TouchUp();

    // Which cell is in the middle, counted from the cell in the middle of the content: to the left, less than 0.
    int CentredIndex() const;

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnPointerEnter(const engine::Pointer&) override { TouchDown(); }
    void OnPointerExit(const engine::Pointer&) override { TouchUp(); }

private:
    float StepWidth() const { return grid->Cell().x + grid->Gap().x; }
    // How far the content's middle is to the right of the window's.
    float ContentX() const;
    float MiddleOfCells() const;
    void GrowCentredCell(float part);

    engine::Ref<engine::Grid> grid;
    engine::Ref<engine::Box> rect;
    engine::Ref<engine::ScrollView> scrollRect;
    float targetPos = 0;
    bool done = false;

    BOOST_DESCRIBE_CLASS(ScrollSnap, (), (), (), (targetPos, done))
};

}  // namespace game
