#pragma once

#include <string>

#include "engine/data/Fields.h"

namespace game {

// How special a cat is. Saved as its number.
enum class Rarity { Common, Rare, UltraRare, LimitedEdition, Special, Hero, RuredAdventures };
BOOST_DESCRIBE_ENUM(Rarity, Common, Rare, UltraRare, LimitedEdition, Special, Hero, RuredAdventures)

// As the player reads it.
std::string RarityName(Rarity rarity);

}  // namespace game
