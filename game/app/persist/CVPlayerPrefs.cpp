#include "game/app/persist/CVPlayerPrefs.h"

#include "engine/Engine.h"
#include "engine/core/Log.h"

namespace game {

using engine::DateTime;

namespace {
engine::PerRun<bool> configured;

engine::PreferenceStore& Store() {
    return *engine::Engine::Current().preferences;
}
}  // namespace

void CVPlayerPrefs::Init() {
    if (std::exchange(*configured, true)) return;
    LoadFromCloud();
    engine::Log::Info("CVPlayerPrefs initialized");
}

DateTime CVPlayerPrefs::GetDate(const std::string& key, DateTime missing) {
    return GetDateTime(key, missing);
}

bool CVPlayerPrefs::HasKey(const std::string& key) {
    return Store().HasKey(key);
}

void CVPlayerPrefs::DeleteKey(const std::string& key) {
    Store().DeleteKey(key);
}

void CVPlayerPrefs::Save(bool) {
    CVUserData::Save();
}

void CVPlayerPrefs::OnKeysChanged(const std::vector<std::string>& changedKeys) {
    engine::Log::Info(std::to_string(changedKeys.size()) + " changes");
    (*keyChangeListeners)(changedKeys);
}

DateTime CVPlayerPrefs::GetLastSavedDate() {
    return GetDateTime("CV_LastSaveDate", DateTime(1970, 1, 1, 0, 0, 0, DateTime::Kind::Utc));
}

std::string CVPlayerPrefs::GetLastCodeVersion() {
    return Store().GetString("CV_ShardCodeVersion", "0.0");
}

void CVPlayerPrefs::LoadFromCloud() {
    engine::Log::Info("LoadFromCloud");
}

}  // namespace game
