/*
 * Works out which logging mode applies to a service, from a settings file or, failing that, from
 * built-in defaults.
 */
#include "game/netclient/transport/CVNetLogSettings.h"

#include "engine/core/Log.h"
#include "game/netclient/transport/SettingsFile.h"

namespace game {

namespace {
SettingsFile<CVNetLogSettings> logSettingsFile("settings/CVNet_LogSettings");
}

const CVNetLogSettings& CVNetLogSettings::Instance() {
    if (const CVNetLogSettings* settings = logSettingsFile.Get()) return *settings;
    // Goes straight to the engine's log: CVNetLog::Error asks Instance() for its default mode and
    // would come back here without end.
    engine::Log::Error("[CVNetLogSettings] Failed to load settings asset from resources.");
    static const CVNetLogSettings defaults;
    return defaults;
}

bool CVNetLogSettings::InstanceIsNull() {
    return !logSettingsFile.Loaded();
}

void CVNetLogSettings::SetInstance(CVNetLogSettings settings) {
    logSettingsFile.Set(std::move(settings));
}

LoggingMode CVNetLogSettings::ModeOf(LogSetting CVNetLogSettings::*service) {
    const CVNetLogSettings& settings = Instance();
    const LogSetting& setting = settings.*service;
    // A service's own logMode counts only with overrideDefault set: Verbose without it still
    // yields defaultLogMode.
    return setting.overrideDefault ? setting.logMode : settings.defaultLogMode;
}

}  // namespace game
