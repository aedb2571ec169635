/*
 * Hands out the one shared, read-only set of cat traits held as content under cats/traits.
 */
#include "game/cats/CatTraitCatalogue.h"

#include "engine/content/ContentValue.h"

namespace game {

static const engine::ContentValue<CatTraitCatalogue> catTraits("cats/traits");

const CatTraitCatalogue& CatTraitCatalogue::Get() {
    return *catTraits;
}

}  // namespace game
