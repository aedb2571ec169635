#pragma once
// The player wants something that costs more than there is in the purse. The shop listens, and offers the currency.

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/economy/catalogue/ShopItemCost.h"

namespace game {

inline engine::PerRun<engine::Event<ShopItemCost::CostTypes>> onCannotAfford;

inline void OnCannotAfford(ShopItemCost::CostTypes currency) {
    (*onCannotAfford)(currency);
}

}  // namespace game
