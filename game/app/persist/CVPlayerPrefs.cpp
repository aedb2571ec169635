/*
 * Gives access to stored values: keys are looked up and deleted in the local store, saving is left
 * to CVUserData, and changed keys are passed to the listeners.
 */
#include "game/app/persist/CVPlayerPrefs.h"

#include "engine/Engine.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using engine::DateTime;

namespace {
engine::PerRun<bool> configured;
}  // namespace

void CVPlayerPrefs::Init() {
    // Sets the flag in the same step as it reads it, so later calls return here.
    if (std::exchange(*configured, true)) return;
    LoadFromCloud();
    CVLog::Log("CVPlayerPrefs initialized", "green");
}

DateTime CVPlayerPrefs::GetDate(const std::string& key, DateTime missing) {
    return GetDateTime(key, missing);
}

bool CVPlayerPrefs::HasKey(const std::string& key) {
    return Local().Holds(key);
}

void CVPlayerPrefs::DeleteKey(const std::string& key) {
    Local().DeleteHere(key);
}

void CVPlayerPrefs::Save(bool) {
    CVUserData::Save();
}

void CVPlayerPrefs::OnKeysChanged(const std::vector<std::string>& changedKeys) {
    CVLog::Log(std::to_string(changedKeys.size()) + " changes");
    (*keyChangeListeners)(changedKeys);
}

DateTime CVPlayerPrefs::GetLastSavedDate() {
    // Without a stored date the answer is the start of 1970, earlier than any real save.
    return GetDateTime("CV_LastSaveDate", DateTime(1970, 1, 1, 0, 0, 0, DateTime::Kind::Utc));
}

std::string CVPlayerPrefs::GetLastCodeVersion() {
    // Read from the engine's own preferences, not from Local().
    return engine::Engine::Preferences().GetString("CV_ShardCodeVersion", "0.0");
}

void CVPlayerPrefs::LoadFromCloud() {
    CVLog::Log("LoadFromCloud");
}

}  // namespace game
