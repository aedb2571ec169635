#pragma once
// What map and shop do for the cats that the player hasn't got yet. Each fills in its own line when it starts; until
// then, the buttons that need it are locked.

#include <string>
#include <string_view>

#include "engine/core/Action.h"
#include "engine/core/PerRun.h"

namespace game {

class RuredItem;

struct CollectionFeatures {
    // The first place on the map where this cat can be met; empty when there is none.
    std::function<std::string(const RuredItem& cat, bool alsoOnTheIsland)> whereToMeet;
    // Sells a product of the platform's store, by its name in the list of products: "catZarori". The purchase itself
    // brings the cat; the action runs after it.
    std::function<void(std::string_view product, engine::Action<> whenBought)> sell;
};
inline engine::PerRun<CollectionFeatures> collectionFeatures;

}  // namespace game
