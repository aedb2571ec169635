#include "game/cats/CatCatalogue.h"

#include "engine/content/ReadContent.h"

namespace game {

const CatCatalogue& CatCatalogue::Get() {
    return engine::ContentOnce<CatCatalogue>("cats/cats");
}

}  // namespace game
