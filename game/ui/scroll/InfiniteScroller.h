#pragma once
// Lets a list scroll sideways without end: what leaves it on one side comes back on the other. It stands beside the
// list's scroll view.

#include "engine/interface/Grid.h"
#include "engine/interface/ScrollView.h"

namespace game {

class InfiniteScroller : public engine::Component {
public:
    // Takes the cells that are there now.
    void Configure();

    void OnFirstFrame() override { Configure(); }
    void OnDisabled() override;

private:
    void OnScrolled();
    void FreeItems();
    void MoveRound(engine::Box& item, int rounds);
    // How far the item's middle is to the right of the scroll view's.
    float PlaceOf(const engine::Box& item) const;

    engine::Ref<engine::ScrollView> scrollRect;
    engine::Ref<engine::Grid> gridLayoutGroup;
    bool isHorizontal = false;
    bool hasDisabledGridComponents = false;
    std::vector<engine::Ref<engine::Box>> items;
    float recordOffsetX = 0;   // from one item to the next
    float disableMarginX = 0;  // half of all items

    BOOST_DESCRIBE_CLASS(InfiniteScroller, (), (), (), (isHorizontal, recordOffsetX, disableMarginX))
};

}  // namespace game
