#pragma once
// The names under which the synced store keeps its own books, and those that never leave this device.

#include <algorithm>
#include <string_view>

namespace game {

// Longest name of a value, in characters.
constexpr size_t MAX_KEY_SIZE = 64;

// Kept in the engine's preferences alone.
constexpr auto TRACKED_KEYS_PREF = "CVUserData_TrackedKeys";
constexpr auto PENDING_CHANGES_KEY = "CVUserData_PendingChanges";
constexpr auto RECENT_CHANGES_KEY = "CVUserData_RecentChanges";
constexpr auto BY_ITSELF_KEY = "CVUserData_ByItself";
constexpr auto SAVE_IN_PROGRESS_PREF = "CVUserData_ServerSaveInProgress";
constexpr auto CLIENT_DATA_VERSION_KEY = "CVUserData_DataVersion";
constexpr auto CLIENT_DATA_VERSION_USER_KEY = "CVUserData_DataVersionUser";
constexpr auto USER_ID_KEY = "CVNet_UserID";
constexpr auto USER_SECRET_KEY = "CVNet_UserSecret";
constexpr auto PURCHASE_RECEIPTS_KEY = "CV_PurchaseReceipts";
constexpr auto CODE_RECEIPTS_KEY = "CV_CodeReceipts";
constexpr auto OPEN_CODE_PREFIX = "CVNet_ContentCode_";  // and then a code without an answer yet

// Texts that stay on the device when all else is deleted: who plays there, and what was given there once and for all.
constexpr std::string_view LASTING_KEYS[] = {USER_ID_KEY, USER_SECRET_KEY, PURCHASE_RECEIPTS_KEY, CODE_RECEIPTS_KEY};

// An answer that holds on the device on which the player gave it.
constexpr auto CONSENT_KEY = "PlayerManager_GDPR";

// Values like any other, which also go to the back end.
constexpr auto APP_VERSION_KEY = "CVUserData_LastSavedAppVersion";
constexpr auto LAST_DATE_SAVED_KEY = "CVUserData_LastSavedDateTime";
constexpr auto LAST_SAVED_SERVER_TIME = "CVUserData_LastSavedServerTime";
constexpr auto LAST_NEWS_SERVER_TIME = "CVUserData_LastNewsServerTime";  // when there was something new to save
constexpr auto NEW_GAMES_KEY = "CVUserData_NewGames";  // how often the player has deleted the game and begun anew
constexpr auto LAST_SAVE_DEVICE_ID = "CVUserData_LastSavedDeviceID";
constexpr auto LAST_SAVE_NAME = "CVUserData_LastSaveName";  // each save that reached the back end has another

// Whether a preference belongs to this device and not to the player.
inline bool IsDeviceOnly(std::string_view key) {
    constexpr std::string_view names[] = {TRACKED_KEYS_PREF,
                                          PENDING_CHANGES_KEY,
                                          RECENT_CHANGES_KEY,
                                          BY_ITSELF_KEY,
                                          SAVE_IN_PROGRESS_PREF,
                                          CLIENT_DATA_VERSION_KEY,
                                          CLIENT_DATA_VERSION_USER_KEY,
                                          USER_ID_KEY,
                                          USER_SECRET_KEY,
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
                                          PURCHASE_RECEIPTS_KEY,
                                          CODE_RECEIPTS_KEY};
    if (key.starts_with(OPEN_CODE_PREFIX)) return true;
    for (std::string_view suffix : {"_AppVersion", "_Unreadable"})
        if (key.ends_with(suffix)) key.remove_suffix(suffix.size());
    return std::find(std::begin(names), std::end(names), key) != std::end(names);
}

// Whether a value of the player tells of something new: what was earned, spent, moved or named. These don't: they
// change when the game is merely opened, looked at and put away, or together with others that do.
inline bool IsNews(std::string_view key) {
    constexpr std::string_view begins[] = {
        // Who saved, and when; how often the game was played
        "CVUserData_",
        "CV_Analytics_",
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
        "PlayerInventory_ShowMapCharacterDate",
        "PlayerInventory_Locations",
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
    return std::none_of(std::begin(begins), std::end(begins),
                        [&](std::string_view begin) { return key.starts_with(begin); });
}

}  // namespace game
