#pragma once
// What trips ask quests. They fill in their own lines when they start:
//
//     tripFeatures->seeksFurniture = [](const ShopItem& item) { return quests.Wants(item); };
//
// As long as nobody has filled them in, no quest asks for anything.

#include <optional>
#include <string>

#include "engine/core/PerRun.h"
#include "game/app/util/Feature.h"

namespace game {

class CharacterItem;
class ShopItem;

// Somebody of the town wants to see a cat of a certain kind at a place.
struct Errand {
    const CharacterItem* giver = nullptr;
    std::string location;               // the place's id
    std::string personality, interest;  // keys of traits; either is enough, and one may be empty
};

struct TripFeatures {
    std::function<std::optional<Errand>()> errand;
    std::function<bool(const ShopItem&)> seeksFurniture;
    std::function<bool()> storyGoesOn;  // quests belong to it
};
inline engine::PerRun<TripFeatures> tripFeatures;

}  // namespace game
