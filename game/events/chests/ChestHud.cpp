#include "game/events/chests/ChestHud.h"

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

void ChestHud::OnFrame() {
    if (ChestHudGroup::IsUnderDrawer()) return ChestHudGroup::ShowAll(false);
    if (RuredChestsManager* chests = RuredChestsManager::Instance())
        resetTime->SetText(
            Format("{0} {1}", Translation::Get("Panels/MapPanel/ResetsInText"), chests->GatherDateTimeFormat()));
}

}  // namespace game
