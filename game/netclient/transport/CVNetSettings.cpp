/*
 * Supplies the network settings and chooses among them by the kind of build: development builds
 * talk to staging or a local server, others to production. Instance() falls back on defaults when
 * the file gives nothing, so callers get a reference either way.
 */
#include "game/netclient/transport/CVNetSettings.h"

#include "engine/core/Build.h"
#include "game/netclient/transport/CVNetLog.h"
#include "game/netclient/transport/SettingsFile.h"

namespace game {

using engine::Build;

namespace {
SettingsFile<CVNetSettings> netSettingsFile("settings/CVNet_Settings");
}

const CVNetSettings& CVNetSettings::Instance() {
    if (const CVNetSettings* settings = netSettingsFile.Get()) return *settings;
    // Printed under the default mode of CVNetLogSettings, so a Silent default hushes it.
    CVNetLog::Error("[CVNetSettings] Failed to load settings asset from resources.");
    static const CVNetSettings defaults;
    return defaults;
}

bool CVNetSettings::InstanceIsNull() {
    return !netSettingsFile.Loaded();
}

void CVNetSettings::SetInstance(CVNetSettings settings) {
    netSettingsFile.Set(std::move(settings));
}

const std::string& CVNetSettings::ServerDefinition::Address() const {
    if (!ShouldTargetStaging()) return production;
    // With useLocalInEditor set, a development build on Android still gets staging, since
    // localhost is for Desktop alone.
    return useLocalInEditor && Build::platform == Build::Platform::Desktop ? localhost : staging;
}

bool CVNetSettings::ShouldTargetStaging() {
    return Build::development;
}

std::string_view CVNetSettings::Platform() {
    switch (Build::platform) {
        case Build::Platform::Android:
            return "Android";
        case Build::Platform::IPhone:
            return "iOS";
        case Build::Platform::Desktop:
            break;
    }
    return "StandaloneWindows";  // the back end knows no other desktop
}

}  // namespace game
