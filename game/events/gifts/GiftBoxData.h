#pragma once
// How far the bar of presents is that fills at Christmas: the present that the player gets next, and the goods that
// count for it already.

#include <cstdint>

#include "engine/data/Fields.h"

namespace game {

struct GiftBoxData {
    // The numbers are kept in stored data. None: all presents are full.
    enum class Gift { Small, Medium, Large, None };
    BOOST_DESCRIBE_NESTED_ENUM(Gift, Small, Medium, Large, None)

    Gift gift = Gift::Small;
    int32_t progress = 0;

    bool operator==(const GiftBoxData&) const = default;

    // How many goods fill a present.
    static int BarsToUnlock(Gift gift);
    int BarsToUnlock() const { return BarsToUnlock(gift); }

    // One more.
    void Advance();
    // For so many in all.
    static GiftBoxData ForGoods(int count);
};
BOOST_DESCRIBE_STRUCT(GiftBoxData, (), (gift, progress))

}  // namespace game
