#pragma once
// Numbers about what is sold.

#include <map>
#include <string>
#include <vector>

#include "game/app/tuning/LevelBands.h"

namespace game {

struct PlayerDataTreats {
    std::vector<int> packAmounts;                    // treats in each size of pack
    std::map<std::string, std::vector<int>> prices;  // by the treat's id, one for each size

    // -1 for a size that is not sold.
    int GetPackIndex(int packSize) const;
    // 0 for what is not sold.
    int GetTreatCostWithPack(const std::string& treatId, int packSize) const;
};

struct PlayerDataIAP {
    int pileOfCoins = 0, stackOfCoins = 0, bagOfCoins = 0, basketOfCoins = 0, boxOfCoins = 0, trunkOfCoins = 0;
    int pileOfGems = 0, stackOfGems = 0, bagOfGems = 0, basketOfGems = 0, boxOfGems = 0, trunkOfGems = 0;
    int specialZaroriOfferDuration = 0, specialRozaOfferDuration = 0;  // hours
    int specialRozaOfferMinLevel = 0, specialRozaOfferMaxLevel = 0;    // of the player
    int specialEventMinLevel = 0;                                      // for events on the map
    int xpDoublerLevelUnlock = 0, xpDoublerPopupOfferLevel = 0;
};

struct PlayerDataInventory {
    int basePhotoCount = 0;  // places for photos; without effect
};

}  // namespace game
