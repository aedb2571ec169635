#include "game/app/save/DataReset.h"

#include "engine/Engine.h"
#include "game/app/save/PrefKeyCollection.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

void DataReset::ClearUserData() {
    CVLog::Log("[ClearUserData] Starting...");
    CVLog::Log("[ClearUserData] Storing Key Values...");
    const CVUserDataCollection kept = StoreCurrentValues();
    CVLog::Log("[ClearUserData] Deleting Data...");
    Local().DeleteAll(true);
    CVLog::Log("[ClearUserData] Restoring Key Values...");
    RestorePreservedValues(kept);
    Save();
    CVLog::Log("[ClearUserData] Complete");
}

CVUserDataCollection DataReset::StoreCurrentValues(const std::string& list) {
    const engine::PreferenceStore& store = engine::Engine::Preferences();
    CVUserDataCollection values;
    for (const auto& [key, type] : PrefKeyCollection::FromContent(list).keys) {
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
