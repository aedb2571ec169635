/*
 * Sorts the names of values by two fixed lists. IsDeviceOnly compares whole names, apart from one
 * prefix and two suffixes, and tells the synced store which preferences it must not take for the
 * player's. IsNews compares beginnings and tells which of the player's values matter when they
 * change. A name that neither list knows is the player's, and is news.
 */
#include "game/netclient/userdata/UserDataKeys.h"

#include <algorithm>

namespace game {

// LocalUserData asks this when a new key is set, when values are replaced, and when it reads its
// books or gathers the keys anew. A name added here is therefore no longer tracked from the next
// start on.
bool IsDeviceOnly(std::string_view key) {
    constexpr std::string_view names[] = {TRACKED_KEYS_PREF,
                                          PENDING_CHANGES_KEY,
                                          RECENT_CHANGES_KEY,
                                          BY_ITSELF_KEY,
                                          SAVE_IN_PROGRESS_PREF,
                                          CLIENT_DATA_VERSION_KEY,
                                          CLIENT_DATA_VERSION_USER_KEY,
                                          USER_ID_KEY,
                                          USER_SECRET_KEY,
                                          NEW_USER_KEY,
                                          "CVNet_RestrictedTracking",
                                          "CVNet_Time_Delta_MS",
                                          "CVNet_Time_LastSync",
                                          "CVNet_Config_Data",
                                          "CVNet_BundleManifest",
                                          "CVNet_Gifts_Cache",
                                          "CVNet_Gifts_Removal",
                                          "CVNet_PrefsMigrated_Fix1",
                                          "CVUserFiles_CacheTable",
                                          "CanCreateNewCVNetUser",
                                          "Device_Facebook_LoginOptIn",
                                          "CV_ShardCodeVersion",
                                          "CVNet_Gifts_Owner",
                                          "Analytics_SessionID",
                                          "Analytics_UserID",
                                          "Device_Facebook_RetryLoginOnInitialize",
                                          "Device_Facebook_MustLink",
                                          "PurchaseManager_UntoldHere",
                                          PURCHASE_RECEIPTS_KEY,
                                          CODE_RECEIPTS_KEY};
    // The code is part of the key, so only the beginning can be compared.
    if (key.starts_with(OPEN_CODE_PREFIX)) return true;
    // Looks past what is put behind a name: CVUserData_TrackedKeys_Unreadable is shortened to
    // CVUserData_TrackedKeys, which is listed. Only the local view gets shorter, not the caller's
    // text.
    for (std::string_view suffix : {"_AppVersion", "_Unreadable"})
        if (key.ends_with(suffix)) key.remove_suffix(suffix.size());
    return std::find(std::begin(names), std::end(names), key) != std::end(names);
}

// HasRecentNews asks this for the recent keys. A new value that changes without the player's doing
// needs an entry here, or has to be in byItself, or else it counts as news.
bool IsNews(std::string_view key) {
    // An entry matches whatever begins with it: DailyReward would also cover a longer
    // DailyRewardCount. SpecialEvent_ does not cover Completed_SpecialEvent_, which begins
    // otherwise and so has an entry of its own.
    constexpr std::string_view noNews[] = {
        // Who saved, and when; how often the game was played
        "CVUserData_",
        "CV_Analytics_",
        ACCOUNT_KEY,
        CONSENT_KEY,
        "PlayerManager_FirstPlayTime",
        // How loud the game is, and whether it reminds him
        "CV_SoundEffectsEnabled",
        "CV_MusicEnabled",
        "Notifications_Active",
        // What the player was told and shown
        "Completed_Moment",
        "Story_Moment_",
        "Notifications_In",
        "Treats_First_Play_Furniture_Shown",
        "ShopCurrencyPanel_HasShownXPDoublerOffer",
        "LocationManager_IntroducedLocations",
        "LocationsVisited_",
        "RuredIntroduction_",
        "HouseController_UntoldRooms_",
        "HouseController_NewRooms",
        "HouseController_UnvisitedRooms_",
        "PlayerInventory_ShowMapCharacterDate",
        "PlayerInventory_Locations",
        "RateApp_Waits",
        // What was offered for money
        "SpecialOfferPanelLastCheckDate",
        "SpecialEventOfferPanelLastCheckDate",
        "SpecialCatZaroriOfferTargetDate",
        "SpecialCatRozaOfferTargetDate",
        "HasShownSpecialCat",
        "LastLevelSpecialCatRozaOfferSeen",
        // What comes by itself, on whichever device: it counts when the player takes it
        "PendingManager_PendingItems",
        "HouseController_LastPassiveRewardsCollectedDate",
        "DailyReward",
        "LuckySpinLastCheckDate",
        "WatchAd",
        "RuredSpawner_",
        "RuredAdventures_CurrentEvent",
        "RuredAdventures_EndFirstSeen",
        "SpecialEvent_",
        "Completed_SpecialEvent_",
        "GiftBoxProgressBar_Progress",
        "FurnitureItem_LastInteraction_",
        "RuredChestsManager_GatherDate",
        "RuredQuestManager_QuestDataJson",
        "PlayerQuests_",
        "StoryChain",
    };
    if (key.ends_with("_Unreadable")) return false;  // put aside by whoever reads it
    return std::none_of(std::begin(noNews), std::end(noNews),
                        [&](std::string_view begin) { return key.starts_with(begin); });
}

}  // namespace game
