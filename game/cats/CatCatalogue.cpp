/*
 * Loads the cats and asks for the name text of each one in `kitties`, along with its place in the
 * file; `adventureKitties` are not part of that check.
 */
#include "game/cats/CatCatalogue.h"

#include "engine/content/ContentValue.h"
#include "engine/content/NeededTexts.h"
#include "game/ui/panels/Translation.h"

namespace game {

static const engine::ContentValue<CatCatalogue> catCatalogue("cats/cats", [](const auto& cats, const auto& file) {
    engine::NeedTexts(cats.kitties, file.json["kitties"], engine::Place(file).Field("kitties"),
                      [](const auto& cat) { Translation::Get(cat->Attributes()->NameTerm()); });
});

const CatCatalogue& CatCatalogue::Get() {
    return *catCatalogue;
}

}  // namespace game
