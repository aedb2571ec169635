#pragma once
// What the shop does for the cats that the player hasn't got yet. It fills this in when it starts; until then, the
// buttons that need it are locked.

#include <string>
#include <string_view>

#include "engine/core/Action.h"
#include "engine/core/PerRun.h"

namespace game {

struct CollectionFeatures {
    // Sells a product of the platform's store, by its name in the list of products: "catZarori". The purchase itself
    // brings the cat; the action runs after it.
    std::function<void(std::string_view product, engine::Action<> whenBought)> sell;
};
inline engine::PerRun<CollectionFeatures> collectionFeatures;

}  // namespace game
