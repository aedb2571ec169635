/*
 * Makes a cell for each treat when the panel is shown and destroys them when it hides. Each
 * opening therefore starts again with the first pack size, whatever the arrows had chosen before.
 */
#include "game/shop/treats/ShopTreatsPanel.h"

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "engine/interface/Skin.h"
#include "engine/paint/Theme.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/shop/treats/ShopTreatCell.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ShopTreatsPanel)

void ShopTreatsPanel::OnShow() {
    size_t place = 0;
    for (const TreatItem& treat : TreatsManager::Treats()) {
        auto& cell = Templates::Make<ShopTreatCell>(shopTreatCellPrefab, scrollContent.Get());
        cell.Object().name = treat.TreatId();
        // Colours go by the order of the treats: the first takes those of place 0, the next those
        // of 1.
        cell.Object().Get<Skin>()->SetColors(Engine::Current().interface.Look().TileColors(place++));
        cell.Configure(TreatPack(treat));
    }
}

void ShopTreatsPanel::OnHide() {
    // Without this, the next OnShow would add a second set of cells to the first.
    for (SceneObject* cell : scrollContent->Children()) cell->Destroy();
}

void ShopTreatsPanel::OnInfo() {
    PanelManager::Instance()->ShowPanel("TreatsInfoPanel");
}

}  // namespace game
