#pragma once
// Numbers about the house and the cats in it.

#include <string>
#include <vector>

#include "game/app/tuning/LevelBands.h"

namespace game {

// What the introduction's gift box holds.
struct PlayerDataCurrency {
    int coins = 0, gems = 0;
};

// Minutes until the next cat visits: while the player has fewer than 7 cats, and from min up to max later.
struct PlayerDataRuredSpawner {
    int waitTimeShort = 0, waitTimeMin = 0, waitTimeMax = 0;
};

// What a cat earns by using furniture.
struct PlayerDataFurniture {
    int baseCoins = 0, baseXP = 0;
    int cooldownDuration = 0;       // seconds until the cat may use furniture again
    std::vector<float> decayXP;     // factors for the first, second ... use of one piece; it is worn out after the last
    int resetXPDuration = 0;        // minutes of rest until it is as new
    float descriptionDuration = 0;  // seconds for which the buttons of a placement show what they do
};

struct PlayerDataHouse {
    LevelBands costOfAddingCats;  // coins for a cat that moves in
    int additionalCatsAllowedPerRoom = 0;
    int visitingCatDuration = 0;  // minutes

    int GetCostOfAddingCatsForLevel(int level) const { return costOfAddingCats.At(level); }
};

// How high above a cat things appear.
struct PlayerDataKitties {
    float visitingCatsAlertHeight = 0, catMenuPopupHeight = 0, treatsButtonHeight = 0, coinsAndXPPopupHeight = 0;
};

struct PlayerDataHardware {
    int gemsCost = 0;  // for one missing piece of a material
};

struct PlayerDataNameManager {
    int characterLimit = 0;
    float middleNameChance = 0;  // in percent
};

// Gems for a place in the house beyond the free ones.
struct PlayerDataAdditionalCats {
    int firstCatCost = 0, secondCatCost = 0, thirdCatCost = 0;
};

// Ids of the cats from which a new player chooses.
struct PlayerDataChooseCats {
    std::string firstAdoptedRured;
    std::vector<std::string> kitties;
};

}  // namespace game
