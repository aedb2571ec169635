/*
 * Fills the entries of hudFeatures when the component is created, so that a caller needs neither
 * the panels nor their types. A null cat record stands for no cat in particular.
 */
#include "game/catcare/collection/CatCollections.h"

#include "game/catcare/cards/CardGiving.h"
#include "game/catcare/collection/CollectionPanel.h"
#include "game/catcare/collection/InventoryCatCollectionPanel.h"
#include "game/house/hud/DebugScreen.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatCollections)

namespace {

void ShowAllCats(const CatRecord& openOn) {
    auto* panel = PanelManager::Instance()->GetPanel<InventoryCatCollectionPanel>();
    if (!panel) return;
    // With a cat, the panel opens on it; without one, it gets a new plain CollectionType, which
    // lists cats for no special purpose.
    openOn ? panel->ShowWithRured(openOn) : panel->ConfigureWithType(std::make_shared<CollectionType>());
}

void ShowBook() {
    PanelManager::Instance()->ShowPanel<CollectionPanel>();
}

}  // namespace

void CatCollections::OnCreated() {
    hudFeatures->showInventoryCatCollection = ShowAllCats;
    hudFeatures->showCatCollection = ShowBook;
    hudFeatures->showCardGiving = [] { CardGiving::Open(nullptr); };
    SetDebugScreen("CatCollection", "New Cat Collection", {this, [] { ShowAllCats(nullptr); }});
}

}  // namespace game
