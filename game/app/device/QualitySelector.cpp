/*
 * Switches the enable-on-release setting of CVLog off, through its static setter.
 */
#include "game/app/device/QualitySelector.h"

#include "game/netclient/transport/CVLog.h"

namespace game {

void QualitySelector::Apply() {
    CVLog::SetEnableOnRelease(false);
}

}  // namespace game
