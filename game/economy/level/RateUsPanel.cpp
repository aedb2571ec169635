#include "game/economy/level/RateUsPanel.h"

#include "game/app/device/OpenAppOrPage.h"
#include "game/app/device/ServiceKeys.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/economy/level/PlayerLevel.h"

namespace game {

REGISTER_COMPONENT(RateUsPanel)

namespace {
constexpr const char* RATE_PREF = "RateApp_Complete";
}

bool RateUsPanel::ShowIfPossible() {
    if (PlayerLevel::Now() < minLevel || CVPlayerPrefs::GetBool(RATE_PREF)) return false;
    Show();
    return true;
}

void RateUsPanel::OnSurePressed() {
    OpenAppOrPage::OpenURL("market://details?id=" + ServiceKeys::Instance().appId);
    CVPlayerPrefs::SetBool(RATE_PREF, true);
    Hide();
}

}  // namespace game
