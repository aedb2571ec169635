#include "game/cats/CatTraitCatalogue.h"

#include "engine/content/ReadContent.h"

namespace game {

const CatTraitCatalogue& CatTraitCatalogue::Get() {
    return engine::ContentOnce<CatTraitCatalogue>("cats/traits");
}

}  // namespace game
