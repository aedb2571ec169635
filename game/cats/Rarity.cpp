/*
 * Turns a rarity into the name shown to the player, through a translation term.
 */
#include "game/cats/Rarity.h"

#include "game/ui/panels/Translation.h"

namespace game {

std::string RarityName(Rarity rarity) {
    return Translation::Get("Rarity/{0}/Name", {rarity});
}

}  // namespace game
