#include "game/ui/start/GDPRPanel.h"

#include "game/app/start/GDPR.h"

namespace game {

REGISTER_COMPONENT(GDPRPanel)

void GDPRPanel::Answer(bool accept) {
    GDPR::Instance()->SaveGDPR(accept);
    // An impatient finger may answer again while the panel fades.
    hideDelegate.RunOnce();
}

}  // namespace game
