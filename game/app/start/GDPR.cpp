#include "game/app/start/GDPR.h"

#include "engine/content/ComponentTypes.h"
#include "game/app/persist/CVPlayerPrefs.h"

namespace game {

namespace {
constexpr const char* gdprPrefsKey = "PlayerManager_GDPR";
}

REGISTER_COMPONENT(GDPR)

void GDPR::Initialize() {
    LoadGDPR();
    // The answer given on another device may take the place of this one's.
    CVPlayerPrefs::AddKeyChangeListener(this, [this](const std::vector<std::string>&) { LoadGDPR(); });
}

bool GDPR::LoadGDPR() {
    Take(CVPlayerPrefs::GetBool(gdprPrefsKey));
    return acceptedGdpr;
}

void GDPR::SaveGDPR(bool accept) {
    CVPlayerPrefs::SetBool(gdprPrefsKey, accept);
    Take(accept);
}

void GDPR::Take(bool accept) {
    acceptedGdpr = accept;
    (*onGDPRChanged)();
}

bool GDPR::HasAnswered() {
    return CVPlayerPrefs::HasKey(gdprPrefsKey);
}

bool GDPR::HasAcceptedGDPR() {
    return HasAnswered() && CVPlayerPrefs::GetBool(gdprPrefsKey);
}

}  // namespace game
