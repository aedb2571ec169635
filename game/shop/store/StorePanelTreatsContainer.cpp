/*
 * Fills the treat shelf with one cell for each treat that TreatsManager lists, each given a new
 * pack of its treat, and has the store show its header when the shelf is chosen.
 */
#include "game/shop/store/StorePanelTreatsContainer.h"

#include "game/catcare/treats/TreatsManager.h"
#include "game/shop/store/StorePanel.h"
#include "game/shop/store/StoreTreatsCell.h"
#include "game/shop/treats/ShopTreatCell.h"

namespace game {

REGISTER_COMPONENT(StorePanelTreatsContainer)

const StorePanelTreatsContainer::Cells& StorePanelTreatsContainer::GetCells(Box&) {
    for (const TreatItem& treat : TreatsManager::Treats()) {
        auto& cell = NextCell<StoreTreatsCell>();
        // Counts the cell just taken as part of cells, so the first gets tile 0.
        cell.SetTile(cells.size() - 1);
        cell.Object().Get<ShopTreatCell>()->Configure(TreatPack(treat));
    }
    return cells;
}

void StorePanelTreatsContainer::CategorySelected() {
    static_cast<StorePanel&>(ParentPanel()).ShowHeader(true);
}

}  // namespace game
