/*
 * Decides when the player is asked to rate the game, and remembers the answer. AskSoon leaves a
 * stored mark, which Arrivals looks for until it calls ShowIfPossible; that takes the mark away
 * and opens the panel if MayAsk still agrees. Agreeing sets a second stored mark that ends the
 * asking, while putting it off stores nothing.
 */
#include "game/economy/level/RateUsPanel.h"

#include "game/app/attention/Arrivals.h"
#include "game/app/device/OpenAppOrPage.h"
#include "game/app/device/ServiceKeys.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(RateUsPanel)

namespace {

constexpr const char* RATE_PREF = "RateApp_Complete";
constexpr const char* WAITS_PREF = "RateApp_Waits";

const bool questionComes = Arrivals::Join(
    Arrival::Opinion, {.waits = [] { return CVPlayerPrefs::GetBool(WAITS_PREF) && PanelManager::Find<RateUsPanel>(); },
                       .come = [] { PanelManager::Find<RateUsPanel>()->ShowIfPossible(); }});

}  // namespace

bool RateUsPanel::MayAsk() const {
    return PlayerLevel::Now() >= minLevel && !CVPlayerPrefs::GetBool(RATE_PREF);
}

bool RateUsPanel::ShowIfPossible() {
    {
        // Lives only in this block, so it covers the deletion and not the showing. The mark goes
        // even if MayAsk then refuses; otherwise Arrivals would find it waiting again and again.
        const ByItself hearingIsNoDeed;
        CVPlayerPrefs::DeleteKey(WAITS_PREF);
    }
    if (!MayAsk()) return false;
    PanelManager::Instance()->ShowPanel<RateUsPanel>();
    return true;
}

void RateUsPanel::AskSoon() const {
    if (MayAsk()) CVPlayerPrefs::SetBool(WAITS_PREF, true);
}

void RateUsPanel::OnSurePressed() {
    OpenAppOrPage::OpenURL("market://details?id=" + ServiceKeys::Instance().appId);
    CVPlayerPrefs::SetBool(RATE_PREF, true);
    Hide();
}

}  // namespace game
