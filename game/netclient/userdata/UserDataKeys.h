#pragma once
// The names under which the synced store keeps its own books, and those that never leave this device.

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
constexpr auto NEW_USER_KEY = "CVNet_NewUser";  // there while the device still leads to the user before
constexpr auto PURCHASE_RECEIPTS_KEY = "CV_PurchaseReceipts";
constexpr auto CODE_RECEIPTS_KEY = "CV_CodeReceipts";
constexpr auto OPEN_CODE_PREFIX = "CVNet_ContentCode_";  // and then a code without an answer yet

// Texts that stay on the device when all else is deleted: who plays there, and what was given there once and for all.
constexpr std::string_view LASTING_KEYS[] = {USER_ID_KEY, USER_SECRET_KEY, NEW_USER_KEY, PURCHASE_RECEIPTS_KEY,
                                             CODE_RECEIPTS_KEY};

// An answer that holds on the device on which the player gave it.
constexpr auto CONSENT_KEY = "PlayerManager_GDPR";

// Values like any other, which also go to the back end.
constexpr auto APP_VERSION_KEY = "CVUserData_LastSavedAppVersion";
constexpr auto LAST_DATE_SAVED_KEY = "CVUserData_LastSavedDateTime";
constexpr auto LAST_SAVED_SERVER_TIME = "CVUserData_LastSavedServerTime";
constexpr auto LAST_NEWS_SERVER_TIME = "CVUserData_LastNewsServerTime";  // when there was something new to save
constexpr auto ACCOUNT_KEY = "Player_Facebook_ID";                       // into which the player has logged in last
constexpr auto LAST_SAVE_DEVICE_ID = "CVUserData_LastSavedDeviceID";
constexpr auto LAST_SAVE_NAME = "CVUserData_LastSaveName";  // each save that reached the back end has another

// Whether a preference belongs to this device and not to the player. Whoever writes one past the synced store, with
// Engine::Preferences(), adds its key to the list, or it would become the player's should the store lose its books.
bool IsDeviceOnly(std::string_view key);

// Whether a value of the player tells of something new: what was earned, spent, moved or named. Others
// change when the game is merely opened, looked at and put away, or together with those.
bool IsNews(std::string_view key);

}  // namespace game
