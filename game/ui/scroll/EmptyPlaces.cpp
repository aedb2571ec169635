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
    const Vector2 each = things->Cell() + things->Gap(), spare{1, 0.1f * each.y};
    const Vector2 room = Vector2(places->Object().Get<Box>()->Size().x, window->Size().y) - things->Padding().Size();
    const glm::ivec2 seen((room + things->Gap() + spare) / glm::max(each, Vector2(1)));
    const auto fitting = static_cast<size_t>(seen.y * (things->Columns() > 0 ? things->Columns() : seen.x));
    return shown > 0 && shown < fitting ? fitting : 0;
}

void EmptyPlaces::OnAfterFrame() {
    places->SetColumns(things->Columns());
    places->SetCell(things->Cell());
    places->SetPadding(things->Padding());
    places->SetGap(things->Gap());
    const size_t wanted = Wanted();
    while (Object().Children().size() < wanted) Templates::Make(place, &Object());
    size_t index = 0;
    for (SceneObject* each : Object().Children()) each->SetActive(index++ < wanted);
}

}  // namespace game
