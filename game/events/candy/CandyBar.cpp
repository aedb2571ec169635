#include "game/events/candy/CandyBar.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Log.h"
#include "game/app/attention/Occupation.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/events/seasons/SpecialEventTheme.h"
#include "game/house/hud/HUDPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CandyBar)

void CandyBar::OnEnabled() {
    if (SpecialEventManager::InstanceIsNull()) return Log::Error("SpecialEventManager.Instance not initialised!");
    // One that has ended is paid out first.
    ConfigureCandyBar(SpecialEventManager::GetPendingSpecialEvent());
    ShowWayToStore(IsStoreOpen());
}

// The next season may begin right after the last one was paid out, while the purse is in sight.
void CandyBar::OnFrame() {
    const SpecialEvent* event = SpecialEventManager::GetPendingSpecialEvent();
    if (event && event != shownEvent) ConfigureCandyBar(event);
    ShowWayToStore(IsStoreOpen());
}

// The store of a season that is over has no goods, and that of the next one would take its candy a second time.
bool CandyBar::IsStoreOpen() const {
    return leadsToStore && !Occupation::NeedsHouse() && shownEvent &&
           shownEvent == SpecialEventManager::CurrentSpecialEvent() && PanelManager::Find("CandyStorePanel");
}

void CandyBar::ShowWayToStore(bool show) {
    if (showsWay == show) return;
    showsWay = show;
    constexpr float icon = 64, button = 62, end = 34;
    if (add) add->SetActive(show);
    if (amount) amount->SetMargins(icon, 0, show ? button : end, 0);
    if (auto* purse = Object().Get<RuredButton>()) purse->SetEnabled(show);
}

void CandyBar::ConfigureCandyBar(const SpecialEvent* event) {
    shownEvent = event;
    if (!event) {
        Log::Info("no special event. hiding candy bar");
        return Object().SetActive(false);
    }
    const SpecialEventTheme* theme = SpecialEventManager::GetTheme(event);
    if (!theme) return;
    if (candyBarIcon) candyBarIcon->Show(theme->Currency().icon);
    if (candyBarBackground) candyBarBackground->SetColors(theme->Currency().hudBarBackground);
}

void CandyBar::ShowCandyStorePanel() {
    if (HUDPanel* hud = PanelManager::Find<HUDPanel>()) hud->ShowCandyStorePanel();
}

}  // namespace game
