/*
 * Makes one cell for each card, in the order in which the manager's sorted list gives them, and a
 * tap on a cell opens the giving of its card.
 */
#include "game/shop/inventory/InventoryPanelCardsContainer.h"

#include "game/catcare/cards/CardGiving.h"
#include "game/shop/inventory/InventoryCardCell.h"
#include "game/shop/inventory/InventoryPanel.h"

namespace game {

REGISTER_COMPONENT(InventoryPanelCardsContainer)

const InventoryPanelCardsContainer::Cells& InventoryPanelCardsContainer::GetCells(Box&) {
    using enum RuredCardManager::RuredCardSort;
    // The pointer is copied into the delegate, so each cell keeps its own card.
    for (const RuredCard* card : RuredCardManager::Instance()->GetCardList(OwnedFoundUndiscovered))
        NextCell<InventoryCardCell>().Configure(*card, {this, [card] { CardGiving::Open(card); }});
    return cells;
}

void InventoryPanelCardsContainer::CategorySelected() {
    static_cast<InventoryPanel&>(ParentPanel()).ShowExtra(InventoryPanel::Extra::None);
}

}  // namespace game
