#include "game/ui/scroll/EmptyPlaces.h"

#include "engine/content/Templates.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(EmptyPlaces)

void EmptyPlaces::OnCreated() {
    Object().SetSiblingIndex(0);
}

size_t EmptyPlaces::Wanted() const {
    const auto& all = things->Object().Children();
    const auto shown = static_cast<size_t>(std::ranges::count_if(all, &SceneObject::ActiveSelf));
    const float height = things->Cell().y, spare = 0.1f * height;
    const auto rows = static_cast<size_t>((window->Size().y + spare) / std::max(height, 1.f));
    const size_t room = rows * static_cast<size_t>(things->Columns());
    return shown > 0 && shown < room ? room : 0;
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
