#pragma once

#include "engine/data/Fields.h"

namespace game {

// The tabs of the currency shop, in their order.
enum class ShopCurrencyType { Coins, Gems, Specials };
BOOST_DESCRIBE_ENUM(ShopCurrencyType, Coins, Gems, Specials)

}  // namespace game
