#include "game/netclient/transport/CVNetLogSettings.h"

#include "engine/core/Log.h"
#include "game/netclient/transport/SettingsFile.h"

namespace game {

namespace {
SettingsFile<CVNetLogSettings> file("settings/CVNet_LogSettings");
}

const CVNetLogSettings& CVNetLogSettings::Instance() {
    if (const CVNetLogSettings* settings = file.Get()) return *settings;
    engine::Log::Error("[CVNetLogSettings] Failed to load settings asset from resources.");
    static const CVNetLogSettings defaults;
    return defaults;
}

bool CVNetLogSettings::InstanceIsNull() {
    return !file.Loaded();
}

void CVNetLogSettings::SetInstance(CVNetLogSettings settings) {
    file.Set(std::move(settings));
}

LoggingMode CVNetLogSettings::ModeOf(LogSetting CVNetLogSettings::*service) {
    const CVNetLogSettings& settings = Instance();
    const LogSetting& setting = settings.*service;
    return setting.overrideDefault ? setting.logMode : settings.defaultLogMode;
}

}  // namespace game
