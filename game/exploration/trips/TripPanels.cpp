#include "game/exploration/trips/TripPanels.h"

#include "game/exploration/ExplorationManager.h"
#include "game/exploration/trips/CatExplorationRewardsPanel.h"
#include "game/exploration/trips/ExplorationPanel.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TripPanels)

namespace {

void ShowFinds(const CatRecord& cat, const LocationItem& place, const std::shared_ptr<Finds>& finds) {
    if (auto* panel = PanelManager::Instance()->CreatePanelInstance<ExplorationPanel>())
        panel->Configure(place, cat, *finds);
}

}  // namespace

void TripPanels::OnCreated() {
    explorationFeatures->showFinds = ShowFinds;
    DebugMenu::SetFunction("CatExplorationRewardsPanel_Show", "Finds by their kinds",
                           {this, [] { PanelManager::Instance()->ShowPanel<CatExplorationRewardsPanel>(); }});
}

}  // namespace game
