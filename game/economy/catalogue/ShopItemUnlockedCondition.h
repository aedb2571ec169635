#pragma once

#include "game/economy/availability/ConditionalObject.h"

namespace game {

// Opens a window once the player may have another thing: a hat that is unlocked, or furniture of a level reached.
class ShopItemUnlockedCondition : public ConditionalObject {
public:
    static constexpr std::string_view typeName = "ShopItemUnlockedCondition";

    std::string shopItem;  // its id

    bool MeetsCondition() const override;

    BOOST_DESCRIBE_CLASS(ShopItemUnlockedCondition, (ConditionalObject), (shopItem), (), ())
};

}  // namespace game
