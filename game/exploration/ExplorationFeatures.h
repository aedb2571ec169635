#pragma once
// What exploring asks the features that are built beside it or above, and what they do for it. Each fills in its own
// lines when it starts:
//
//     explorationFeatures->soughtFurniture = [] { return quests.FurnitureID(); };
//
// What nobody has filled in yet is left out: no quest asks for anything, no event is on, and nobody finds chests.

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/PerRun.h"
#include "game/app/util/Feature.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/exploration/lures/LureChances.h"

namespace game {

class LocationItem;

// What a cat brings home.
using Finds = std::vector<std::shared_ptr<BaseReward>>;

struct ExplorationFeatures {
    // --- Quests: what they ask the player to find; empty for nothing

    std::function<std::string()> soughtFurniture;  // its id
    std::function<std::string()> soughtMaterial;   // its name

    // --- Events

    // The event whose candy cats can find now: it has begun, and the player's level suffices.
    std::function<std::optional<EventCategory>()> eventWithCandy;
    // How much of it, by a step from 0 to 12 of how well the place likes the fish.
    std::function<LureChances(int step)> candyChances;
    // Whether the weekly challenge lets cats find its items, and its ribbons: those also before it begins, and when it
    // is over.
    std::function<bool()> challengeIsOn, givesRibbons;

    // --- The chests of the island

    std::function<std::vector<std::string>()> areasNotBought;  // they stay closed
    std::function<void(RuredChestType)> keepFoundChest;
    std::function<engine::DateTime()> chestRoundBegan;  // in UTC

    // --- Screens

    // Presents what a cat has brought from a place, and gives it to the player. Without this, cats bring nothing.
    std::function<void(const CatRecord&, const LocationItem&, const std::shared_ptr<Finds>&)> showFinds;

    // --- The story: the map closes as soon as something else opens

    std::function<bool()> mapGivesWay;
};
inline engine::PerRun<ExplorationFeatures> explorationFeatures;

}  // namespace game
