#pragma once

#include <string>

#include "engine/data/Fields.h"
#include "engine/data/Place.h"

namespace game {

// A price. In content a plain number means coins; others name their currency: { "Candy": 300 }.
struct ShopItemCost {
    enum class CostTypes { Coin, Gem, Candy, Ribbon };
    BOOST_DESCRIBE_NESTED_ENUM(CostTypes, Coin, Gem, Candy, Ribbon)

    CostTypes costType = CostTypes::Coin;
    int32_t costAmount = 0;

    // The price as rich text with the currency's picture, "<sprite name="Coin"> 1,250", or the word for free.
    std::string CostString() const;
    // The same with the picture larger than the text by so many points.
    std::string CostStringWithIconSize(int iconSize) const;

    bool operator==(const ShopItemCost&) const = default;
};
BOOST_DESCRIBE_STRUCT(ShopItemCost, (), (costType, costAmount))

void ReadValue(const engine::Json& json, ShopItemCost& out, const engine::Place& place);

}  // namespace game
