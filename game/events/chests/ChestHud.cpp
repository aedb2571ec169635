#include "game/events/chests/ChestHud.h"

#include "engine/core/Time.h"
#include "game/app/attention/Occupation.h"
#include "game/events/chests/ChestHudGroup.h"
#include "game/events/chests/RuredChestsManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ChestHud)

void ChestHud::OnCreated() {
    // It may have led to the map.
    PanelManager::Instance()->onPanelHidden.Add(this, [this](Panel& panel) {
        if (panel.Object().Get<MapPanel>() && Object().ActiveSelf()) ChestHudGroup::ShowAll(false);
    });
}

void ChestHud::StayOpen() {
    constexpr double secondsToLook = 3;
    closes = Time::Real() + secondsToLook;
}

void ChestHud::OnFrame() {
    // Whoever buys a place here looks at the store meanwhile, and wants to see the place afterwards.
    if (Occupation::Is(Doing::ReadingScreen)) StayOpen();
    if (ChestHudGroup::IsUnderDrawer() || Time::Real() >= closes) return ChestHudGroup::ShowAll(false);
    if (RuredChestsManager* chests = RuredChestsManager::Instance())
        resetTime->SetText(
            Format("{0} {1}", Translation::Get("Panels/MapPanel/ResetsInText"), chests->GatherDateTimeFormat()));
}

}  // namespace game
