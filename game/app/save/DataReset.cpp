/*
 * Empties the device's store while carrying chosen values across. Each way of beginning again
 * reads what it keeps first, passes it to DeleteAllBut and ends with a save. Listed values travel
 * as a typed collection, while LASTING_KEYS are copied straight from one state of the preference
 * store to the next.
 */
#include "game/app/save/DataReset.h"

#include "engine/Engine.h"
#include "game/app/save/PrefKeyCollection.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

void DataReset::ClearUserData() {
    CVLog::Log("[ClearUserData] Starting...");
    CVLog::Log("[ClearUserData] Storing Key Values...");
    const CVUserDataCollection kept = StoreCurrentValues();
    CVLog::Log("[ClearUserData] Deleting Data...");
    DeleteAllBut(kept);
    CVLog::Log("[ClearUserData] Restoring Key Values...");
    Save();
    CVLog::Log("[ClearUserData] Complete");
}

// The device still builds on the same version of the same player's values. Did it forget that, it would take what it
// has just deleted for somebody else's progress, and fetch it back from the back end.
void DataReset::BeginAgain() {
    // Both are copies taken before the deletion, so that they can be written back whatever it does
    // to the record.
    const std::optional<int32_t> version = Local().record.version;
    const std::string user = Local().record.versionUser;
    // The argument is evaluated before DeleteAllBut runs, so the values are read while they still
    // exist.
    DeleteAllBut(ValuesForNewGame());
    Local().record.version = version;
    Local().record.versionUser = user;
    Save();
}

CVUserDataCollection DataReset::ValuesForNewGame() {
    return StoreCurrentValues("NewGameKeys");
}

void DataReset::BeginNewGame(const CVUserDataCollection& kept) {
    CVUserID::BeginAsNewUser([&kept] {
        DeleteAllBut(kept);
        // What waits for a save is the old house's.
        Local().record = {};
        // Must follow the emptying of the record, which would wipe it. The kept and lasting values
        // thus count as changes still to be sent for the new user.
        Local().record.pending.changes = HarvestLocalData();
        Save();
    });
}

void DataReset::DeleteAllBut(const CVUserDataCollection& kept) {
    engine::PreferenceStore& store = engine::Engine::Preferences();
    // The keys are views into LASTING_KEYS and the values are copies, so neither depends on the
    // store that is emptied next.
    std::map<std::string_view, std::string> lasting;
    for (std::string_view key : LASTING_KEYS)
        if (store.HasKey(key)) lasting[key] = store.GetString(key);
    Local().DeleteAll(true);
    for (const auto& [key, value] : lasting) store.SetString(key, value);
    RestorePreservedValues(kept);
}

CVUserDataCollection DataReset::StoreCurrentValues(const std::string& list) {
    const engine::PreferenceStore& store = engine::Engine::Preferences();
    CVUserDataCollection values;
    for (const auto& [key, type] : PrefKeyCollection::FromContent(list).keys) {
        // A listed key without a value is left out, or it would come back with a default: of three
        // listed keys with two present, two are kept.
        if (!store.HasKey(key)) continue;
        if (type == ValueTypes::Int) values.SetInt(key, store.GetInt(key));
        if (type == ValueTypes::Float) values.SetFloat(key, store.GetFloat(key));
        if (type == ValueTypes::String) values.SetString(key, store.GetString(key));
    }
    return values;
}

void DataReset::RestorePreservedValues(const CVUserDataCollection& values) {
    values.ForEach([](const std::string& key, const auto& value) { Local().Set(key, value); });
}

}  // namespace game
