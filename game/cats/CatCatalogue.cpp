#include "game/cats/CatCatalogue.h"

#include "engine/content/ContentValue.h"

namespace game {

static const engine::ContentValue<CatCatalogue> catCatalogue("cats/cats");

const CatCatalogue& CatCatalogue::Get() {
    return *catCatalogue;
}

}  // namespace game
