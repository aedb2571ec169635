/*
 * Hands out the table of chest chances by reference; content decides how many entries it has.
 */
#include "game/exploration/lures/LuresManager.h"

#include "engine/content/ContentValue.h"

namespace game {

static const engine::ContentValue<std::vector<LureChances>> islandChances("tuning/island-chests");

const std::vector<LuresManager::Lure>& LuresManager::LureChances() {
    return *islandChances;
}

}  // namespace game
