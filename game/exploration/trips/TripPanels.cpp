/*
 * Connects exploration and the map to the panels of trips by filling in their functions when the
 * component is created. Callers need not know the panel classes. The panels are looked up when a
 * function is called, and those that need configuring are left out if there is none.
 */
#include "game/exploration/trips/TripPanels.h"

#include "game/cats/RuredItem.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/exploration/trips/CatExplorationRewardsPanel.h"
#include "game/exploration/trips/ExplorationPanel.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/exploration/trips/ReturningExplorationCatsPanel.h"
#include "game/exploration/trips/RuredIntroductionPanel.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TripPanels)

namespace {

// Takes a panel from CreatePanelInstance for each call, where the functions below ask for the
// existing one. The finds are dereferenced, so the pointer must not be null.
void ShowFinds(const CatRecord& cat, const LocationItem& place, const std::shared_ptr<Finds>& finds) {
    if (auto* panel = PanelManager::Instance()->CreatePanelInstance<ExplorationPanel>())
        panel->Configure(place, cat, *finds);
}

void PackLures(const MapFeatures::Cats& cats, const LocationItem& place) {
    if (auto* panel = PanelManager::Instance()->GetPanel<LuresPanel>()) panel->Configure(cats, place);
}

void IntroduceCat(const RuredItem& cat) {
    if (auto* panel = PanelManager::Instance()->GetPanel<RuredIntroductionPanel>())
        panel->IntroduceRured(cat.Attributes());
}

}  // namespace

void TripPanels::OnCreated() {
    explorationFeatures->showFinds = ShowFinds;
    mapFeatures->packLures = PackLures;
    mapFeatures->introduceCat = IntroduceCat;
    // Nothing to configure: this panel makes its list itself when it is enabled.
    mapFeatures->showExplorers = [] { PanelManager::Instance()->ShowPanel<ReturningExplorationCatsPanel>(); };
    DebugMenu::SetFunction("CatExplorationRewardsPanel_Show", "Finds by their kinds",
                           {this, [] { PanelManager::Instance()->ShowPanel<CatExplorationRewardsPanel>(); }});
}

}  // namespace game
