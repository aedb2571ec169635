/*
 * Counts goods into presents, one after another; ForGoods repeats Advance from an empty bar.
 */
#include "game/events/gifts/GiftBoxData.h"

namespace game {

int GiftBoxData::BarsToUnlock(Gift gift) {
    switch (gift) {
        case Gift::Small:
            return 3;
        case Gift::Medium:
            return 4;
        case Gift::Large:
            return 7;
        default:
            return 0;
    }
}

void GiftBoxData::Advance() {
    // At None further goods change nothing.
    if (gift == Gift::None || ++progress < BarsToUnlock()) return;
    gift = static_cast<Gift>(static_cast<int>(gift) + 1);
    progress = 0;
}

GiftBoxData GiftBoxData::ForGoods(int count) {
    // Five goods fill Small with 3 and leave Medium at 2.
    GiftBoxData data;
    while (count-- > 0) data.Advance();
    return data;
}

}  // namespace game
