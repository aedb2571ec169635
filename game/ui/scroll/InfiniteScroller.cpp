/*
 * Makes a row of items endless: one that has gone too far on one side is moved by the length of
 * the whole row to the other. Configure gathers the items and listens to the ScrollView, and the
 * first scroll with at least two of them measures their distance and takes them from the grid.
 * OnDisabled gives them back and empties the list, so nothing moves until Configure is called
 * again.
 */
#include "game/ui/scroll/InfiniteScroller.h"

#include "engine/content/ComponentTypes.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InfiniteScroller)

namespace {
constexpr float threshold = 100;  // how far beyond its last place an item is before it changes sides
}

void InfiniteScroller::Configure() {
    items.clear();
    scrollRect = Object().Get<ScrollView>();
    if (!scrollRect) return;
    // Removed first, so that calling Configure again doesn't leave two listeners.
    scrollRect->onScrolled.Remove(this, &InfiniteScroller::OnScrolled);
    scrollRect->onScrolled.Add(this, &InfiniteScroller::OnScrolled);
    scrollRect->SetEndless(true);
    isHorizontal = scrollRect->Horizontal();
    gridLayoutGroup = scrollRect->Content()->Object().Get<Grid>();
    for (Box* item : scrollRect->Content()->Children()) items.emplace_back(item);
}

float InfiniteScroller::PlaceOf(const Box& item) const {
    Box& view = *Object().Get<Box>();
    const Vector3 seen(glm::inverse(view.Object().ToWorld()) * Vector4(item.Middle(), 1));
    return seen.x;
}

// From now on the items stand where this puts them, not the grid.
void InfiniteScroller::FreeItems() {
    // Measured while the grid's layout still holds, from the first two items; all are taken to be
    // equally far apart.
    recordOffsetX = PlaceOf(*items[1]) - PlaceOf(*items[0]);
    // Half the length of the row: 6 items 200 apart give 600. One beyond 700 goes back by 1200, so
    // from 701 to -499, which is inside the limit on the other side.
    disableMarginX = recordOffsetX * static_cast<float>(items.size()) / 2;
    if (gridLayoutGroup) gridLayoutGroup->SetEnabled(false);
    hasDisabledGridComponents = true;
}

void InfiniteScroller::OnScrolled() {
    // With fewer than two items there is no distance to measure.
    if (!isHorizontal || items.size() < 2) return;
    for (const Ref<Box>& item : items)
        if (!item) return Configure();
    scrollRect->Content()->Size();  // brings all to where they are now
    if (!hasDisabledGridComponents) FreeItems();
    for (const Ref<Box>& item : items) {
        // Read once for both checks, so an item moves at most one row's length in each call.
        const float place = PlaceOf(*item);
        if (place > disableMarginX + threshold) MoveRound(*item, -1);
        if (place < -disableMarginX) MoveRound(*item, 1);
    }
}

void InfiniteScroller::MoveRound(Box& item, int rounds) {
    const float way = recordOffsetX * static_cast<float>(items.size()) * static_cast<float>(rounds);
    item.SetPosition(item.Position() + Vector2(way, 0));
    // Keeps the order of the children in step with the order in which they are seen.
    rounds > 0 ? item.Object().SetAsLastSibling() : item.Object().SetAsFirstSibling();
}

void InfiniteScroller::OnDisabled() {
    for (const Ref<Box>& item : items)
        if (item) item->SetPosition({0, item->Position().y});
    // The grid lays the items out again once it is enabled, so their moved places are dropped
    // first and the measures with them.
    items.clear();
    if (gridLayoutGroup) gridLayoutGroup->SetEnabled(true);
    hasDisabledGridComponents = false;
    recordOffsetX = disableMarginX = 0;
}

}  // namespace game
