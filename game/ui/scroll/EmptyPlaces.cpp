/*
 * Keeps a second grid in step with "Content" and shows as many places in it as the window has room
 * for. After each frame it copies the layout, asks Wanted for the number, makes what is lacking
 * and switches the surplus off. Places are not destroyed here, so they can be used again.
 */
#include "game/ui/scroll/EmptyPlaces.h"

#include "engine/content/Templates.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(EmptyPlaces)

void EmptyPlaces::OnCreated() {
    Object().SetSiblingIndex(0);
    places = Object().Get<Grid>();
    window = Object().Parent()->Get<Box>();
    things = Object().Parent()->Find("Content")->Get<Grid>();
}

size_t EmptyPlaces::Wanted() const {
    const auto& all = things->Object().Children();
    const auto shown = static_cast<size_t>(std::ranges::count_if(all, &SceneObject::ActiveSelf));
    // A row that is cut a little counts as seen.
    const float gap = things->Gap().y, each = things->Cell().y + gap;
    // One gap is added because the last row needs none below it. With cells of 90 and gaps of 10,
    // five rows need 490; a window of 485 without padding gives 485 + 10 + 10 = 505, which still
    // makes 5 rows of 100.
    const float room = window->Size().y - things->Padding().Size().y + gap + 0.1f * each;
    const auto fitting = static_cast<size_t>(static_cast<int>(room / std::max(each, 1.f)) * places->Columns());
    return shown > 0 && shown < fitting ? fitting : 0;
}

void EmptyPlaces::OnAfterFrame() {
    // The columns must be set before Wanted is called, since it multiplies the rows by them.
    places->SetColumns(things->ColumnsIn(places->Object().Get<Box>()->Size().x));
    places->SetCell(things->Cell());
    places->SetPadding(things->Padding());
    places->SetGap(things->Gap());
    const size_t wanted = Wanted();
    while (Object().Children().size() < wanted) Templates::Make(place, &Object());
    size_t index = 0;
    for (SceneObject* each : Object().Children()) each->SetActive(index++ < wanted);
}

}  // namespace game
