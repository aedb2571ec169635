#pragma once
// A place for a chest that cats can find on the island in the mist.

#include "engine/data/ReadValue.h"
#include "game/economy/rewards/RewardFeatures.h"

namespace game {

BOOST_DESCRIBE_ENUM(RuredChestType, Small, Medium, Large)

// The place waits for a chest, holds one, or must be bought first. The numbers are kept in stored data.
enum class ChestFoundStates { Locate, Found, Locked };
BOOST_DESCRIBE_ENUM(ChestFoundStates, Locate, Found, Locked)

struct RuredChestItem {
    RuredChestType chestType = RuredChestType::Small;
    ChestFoundStates foundState = ChestFoundStates::Locate;
};
BOOST_DESCRIBE_STRUCT(RuredChestItem, (), (chestType, foundState))

}  // namespace game
