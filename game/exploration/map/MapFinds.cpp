/*
 * Makes a cell for each find and keeps count for the title: first Clear, then the calls of Add,
 * then ShowTitle.
 */
#include "game/exploration/map/MapFinds.h"

#include "engine/content/Templates.h"
#include "game/ui/panels/Translation.h"

namespace game {

REGISTER_COMPONENT(MapFinds)

void MapFinds::Clear() {
    for (engine::SceneObject* cell : container->Children()) cell->Destroy();
    foundCount = total = 0;
}

MapFindableCell& MapFinds::Add(ManagedSprite::ParameterWrapper picture, bool found) {
    auto& cell = engine::Templates::Make<MapFindableCell>("map/FindableCell", container.Get());
    cell.Configure(std::move(picture), found);
    ++total;
    // True counts as 1: three added with one found gives (1/3).
    foundCount += found;
    return cell;
}

void MapFinds::ShowTitle() {
    const std::string name = Translation::Get(term);
    title->SetText(counted ? engine::Format("{0} <size=-10>({1}/{2})</size>", name, foundCount, total) : name);
    // A kind with nothing in it hides altogether.
    Object().SetActive(total > 0);
}

}  // namespace game
