/*
 * Keeps the catalogue of toys and finds entries by id, while each toy gets its name through a
 * translation term built from that id.
 */
#include "game/catcare/toys/ToysManager.h"

#include "engine/content/ContentValue.h"
#include "engine/content/NeededTexts.h"
#include "game/ui/panels/Translation.h"

namespace game {

namespace {
const engine::ContentValue<std::vector<ToyItem>> allToys("catalogue/toys", [](const auto& toys, const auto& file) {
    engine::NeedTexts(toys, file.json, engine::Place(file), &ToyItem::Name);
});
}

std::string ToyItem::NameTerm() const {
    return Translation::MakeTerm("Toys/{0}/Name", {toyId});
}

std::string ToyItem::Name() const {
    return Translation::Get(NameTerm());
}

const std::vector<ToyItem>& ToysManager::Toys() {
    return *allToys;
}

const ToyItem* ToysManager::GetToyItemFromId(std::string_view toyId) {
    const auto found = std::ranges::find(*allToys, toyId, &ToyItem::toyId);
    // The pointer leads into the catalogue's own vector, so it holds only as long as that vector
    // isn't replaced. Callers must check for null, as saved ids may be unknown here.
    return found == allToys->end() ? nullptr : &*found;
}

}  // namespace game
