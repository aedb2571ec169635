#pragma once
// The numbers that balance the game: prices, chances, durations and amounts of every feature. Designers write them in
// content/tuning/balance.json, where none may be missing.
//
//     int price = PlayerDataManager::Instance().hardware.gemsCost;

#include "game/app/tuning/ExplorationTuning.h"
#include "game/app/tuning/HouseTuning.h"
#include "game/app/tuning/RewardTuning.h"
#include "game/app/tuning/ShopTuning.h"
#include "game/app/tuning/StoryTuning.h"

namespace game {

class PlayerDataManager {
public:
    // Read at the first use in a run. The game never changes a number; tests may.
    static PlayerDataManager& Instance();

    PlayerDataCurrency currency;
    PlayerDataRuredSpawner ruredSpawner;
    PlayerDataFurniture furniture;
    PlayerDataHouse house;
    PlayerDataKitties kitties;
    PlayerDataExploration exploration;
    PlayerDataLures lures;
    PlayerDataMap map;
    PlayerDataYardRewards yardRewards;
    PlayerDataHardware hardware;
    PlayerDataQuests quests;
    PlayerDataTreats treats;
    PlayerDataLuckySpin luckySpin;
    PlayerDataDailyRewards dailyRewards;
    PlayerDataChooseCats chooseCats;
    PlayerDatStories storyData;
    PlayerDataIAP iap;
    PlayerDataNameManager nameManager;
    PlayerDataAdditionalCats additionalCats;
    PlayerDataAds ads;
    PlayerRuredChests ruredChests;
    PlayerDataFTU ftu;
    PlayerDataInventory inventory;
    PlayerDataCandy candy;
    PlayerDataRibbon ribbon;
    PlayerDataRuredAdventures ruredAdventures;
    PlayerDataLeaderboardRanges leaderboardRanges;
    RuredAdventuresRewardRateMinMax rewardRateMinMax;
    CvServerDetails serverDetails;
};

}  // namespace game
