/*
 * Turns the tuning for adverts into a present of either gems or coins, with the other amounts at
 * 0.
 */
#include "game/events/gifts/Ads.h"

#include "game/app/tuning/PlayerDataManager.h"

namespace game::Utils {

RuredAdventuresGiftBox Ads::GetGiftBox(bool hasGems) {
    const PlayerDataAds& tuning = PlayerDataManager::Instance().ads;
    return hasGems ? RuredAdventuresGiftBox(0, 0, tuning.gemsReward) : RuredAdventuresGiftBox(0, tuning.coinsReward, 0);
}

}  // namespace game::Utils
