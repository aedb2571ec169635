/*
 * Keeps the stored answer and its copy in memory in step; each load or save passes through Take,
 * which tells the listeners.
 */
#include "game/app/start/GDPR.h"

#include "engine/content/ComponentTypes.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

REGISTER_COMPONENT(GDPR)

void GDPR::Initialize() {
    LoadGDPR();
}

bool GDPR::LoadGDPR() {
    Take(CVPlayerPrefs::GetBool(CONSENT_KEY));
    return acceptedGdpr;
}

void GDPR::SaveGDPR(bool accept) {
    // Stored before Take, so that listeners asking HasAcceptedGDPR get the new answer.
    CVPlayerPrefs::SetBool(CONSENT_KEY, accept);
    Take(accept);
}

void GDPR::Take(bool accept) {
    acceptedGdpr = accept;
    (*onGDPRChanged)();
}

bool GDPR::HasAnswered() {
    return CVPlayerPrefs::HasKey(CONSENT_KEY);
}

bool GDPR::HasAcceptedGDPR() {
    return HasAnswered() && CVPlayerPrefs::GetBool(CONSENT_KEY);
}

}  // namespace game
