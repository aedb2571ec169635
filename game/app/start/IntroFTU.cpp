/*
 * Keeps the introduction's settings in one settings file and falls back to defaults, with version
 * -99, while it yields none.
 */
#include "game/app/start/IntroFTU.h"

#include "game/netclient/transport/SettingsFile.h"

namespace game {

namespace {
SettingsFile<IntroFTU> file("settings/IntroFTU");
}

const IntroFTU& IntroFTU::Instance() {
    static const IntroFTU none;
    const IntroFTU* settings = file.Get();
    return settings ? *settings : none;
}

void IntroFTU::SetInstance(IntroFTU settings) {
    file.Set(settings);
}

}  // namespace game
