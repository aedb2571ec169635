#pragma once
// The one store of all that the game keeps: values by their keys, on this device and, synced, at the back end.
// The game reaches it through CVPlayerPrefs.

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "engine/data/DateTime.h"
#include "engine/data/JsonText.h"
#include "game/netclient/userdata/LocalUserData.h"
#include "game/netclient/userdata/PackedText.h"
#include "game/netclient/userdata/UserDataSync.h"

namespace game {

struct CVNetMessage;

class CVUserData {
public:
    // Reads what the last run left. The first use of any value does it, too.
    static void Initialize() { Local(); }

    // --- Values. The default comes back for a missing key and for what can't be read as the type asked for.

    static int32_t GetInt(const std::string& key, int32_t missing = 0) { return Local().Get(key, missing); }
    static float GetFloat(const std::string& key, float missing = 0) { return Local().Get(key, missing); }
    static std::string GetString(const std::string& key, std::string missing = {});
    static bool GetBool(const std::string& key, bool missing = false) { return GetInt(key, missing) == 1; }
    static int64_t GetLong(const std::string& key, int64_t missing = 0);
    static std::vector<std::string> GetStringArray(const std::string& key, std::string_view separator);
    static engine::DateTime GetDateTime(const std::string& key, engine::DateTime missing = {});  // in local time
    template <class T>
    static T GetJsonObject(const std::string& key, T missing = {});

    // Writing what the key has already changes nothing. Keys of more than 64 characters are refused.
    static void SetInt(const std::string& key, int32_t value) { Local().Set(key, value); }
    static void SetFloat(const std::string& key, float value) { Local().Set(key, value); }
    static void SetString(const std::string& key, std::string value) { Local().Set(key, std::move(value)); }
    static void SetBool(const std::string& key, bool value) { SetInt(key, value); }
    static void SetLong(const std::string& key, int64_t value) { SetString(key, std::to_string(value)); }
    static void SetStringArray(const std::string& key, const std::vector<std::string>& values,
                               std::string_view separator);
    static void SetDateTime(const std::string& key, engine::DateTime value);
    template <class T>
    static void SetJsonObject(const std::string& key, const T& value, engine::JsonForm form = engine::JsonForm::Plain);

    // Whether the player has such a value.
    static bool HasKey(const std::string& key) { return Local().Tracks(key); }
    static int TotalTrackedKeys() { return Local().TotalTrackedKeys(); }
    static void DeleteKey(const std::string& key) { Local().Delete(key); }
    // Deletes all values of the player, or all that the device keeps.
    static void DeleteAll(bool includeUntracked);
    static CVUserDataCollection HarvestLocalData() { return Local().All(); }

    // Brings all values to the disk.
    static void Save();

    // Listeners hear the keys of values that the back end has replaced: (const std::vector<std::string>& keys).
    template <class... Listener>
    static auto AddKeyChangeListener(Listener&&... listener) {
        return keyChangeListeners->Add(std::forward<Listener>(listener)...);
    }
    template <class... Listener>
    static void RemoveKeyChangeListener(Listener&&... listener) {
        keyChangeListeners->Remove(std::forward<Listener>(listener)...);
    }

    // --- The back end. It keeps the player's values too, and gives each save of them a version. When it has others
    // than those that this device built on, somebody must decide whose values stay: the resolver.

    using State = UserDataSync::State;
    using ConflictResolutionCallback = std::function<void(ConflictResolutionType)>;

    // The resolver gets the values of the device and those of the back end, and calls back once, when it likes.
    // Without one nothing is loaded or sent.
    static inline engine::PerRun<
        engine::Event<const CVUserDataCollection&, const CVUserDataCollection&, ConflictResolutionCallback>>
        conflictResolver;
    // These tell that a load or save ended, and whether well.
    static inline engine::PerRun<engine::Event<bool>> onServerLoadComplete, onServerSaveComplete;

    // Loads the values of whoever plays as soon as that is known. Once a run, before the first scene.
    static void InitializeServerBits();

    static void LoadFromServer();
    // Saves on the device in any case, and sends what changed: or everything, in place of all that the back end has.
    static void SaveToServer(bool fullReplace);
    // Gives up the load, the save or the conflict that is under way. No change is lost.
    static void CancelCurrentConflict();
    // Puts the values of the back end in the place of all these.
    static void ReplaceWithRemoteData(const CVUserDataCollection& remoteData, int32_t remoteVersion);
    // The same with those of another user, who plays from now on. `noteUser` notes who that is: both reach the disk
    // together.
    static void ReplaceWithHouseOf(const std::string& user, const CVUserDataResponse& house,
                                   const std::function<void()>& noteUser);

    static State CurrentState();
    // Whether the back end was asked for its values, and they are not settled yet.
    static bool IsLoading() { return Sync().IsLoading(); }
    // Values and deletions that wait for a save: also those of one that the end of the game cut off.
    static int PendingChangesCount();
    // The version that this device builds on: 0 while it knows of none, -1 once the back end said that it has no
    // values.
    static int32_t ClientDataVersion() { return Local().record.version.value_or(0); }
    static bool HasClientDataVersion() { return Local().record.version.has_value(); }
    // Whether the conflict that is open lies between old values here, to which the player has added nothing, and newer
    // ones at the back end.
    static bool IsBehind() { return Sync().IsBehind(); }

protected:
    static LocalUserData& Local();

    static inline engine::PerRun<engine::Event<const std::vector<std::string>&>> keyChangeListeners;

private:
    static UserDataSync& Sync();
    static void Do(const UserDataSync::Steps& steps);
    static void Send(const CVNetMessage& message);
    static void AskResolver();
    static void SaveAsThisDevice();
};

template <class T>
T CVUserData::GetJsonObject(const std::string& key, T missing) {
    const std::string text = GetString(key);
    std::optional<T> value;
    if (const auto json = UnpackText(text)) value = engine::TryReadJson<T>(*json);
    if (!value) value = engine::TryReadJson<T>(text);
    return value ? *std::move(value) : missing;
}

template <class T>
void CVUserData::SetJsonObject(const std::string& key, const T& value, engine::JsonForm form) {
    SetString(key, PackText(engine::WriteJson(value, form)));
}

}  // namespace game
