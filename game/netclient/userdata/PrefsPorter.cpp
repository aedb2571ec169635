/*
 * Writes a value found in the engine's preferences back through CVUserData, in the type given.
 */
#include "game/netclient/userdata/PrefsPorter.h"

#include "engine/Engine.h"
#include "game/netclient/userdata/CVUserData.h"

namespace game {

void PrefsPorter::RecoverPreferenceKey(const std::string& key, ValueTypes type) {
    // Without this, a key that the device lacks would be set all the same.
    if (!engine::Engine::Preferences().HasKey(key)) return;
    if (type == ValueTypes::Int) return CVUserData::SetInt(key, CVUserData::GetInt(key));
    if (type == ValueTypes::Float) return CVUserData::SetFloat(key, CVUserData::GetFloat(key));
    CVUserData::SetString(key, CVUserData::GetString(key));
}

}  // namespace game
