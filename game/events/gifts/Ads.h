#pragma once

#include "game/events/gifts/RuredAdventuresGiftBox.h"

namespace game::Utils {

// What adverts give.
struct Ads {
    // The present for one that was seen: the coins or the gems of the tuning.
    static RuredAdventuresGiftBox GetGiftBox(bool hasGems);
};

}  // namespace game::Utils
