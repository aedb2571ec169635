/*
 * Makes one StoreChestsCell for each value of RuredChestType, so a new size appears without a
 * change here.
 */
#include "game/shop/store/StorePanelChestsContainer.h"

#include "game/shop/store/StoreChestsCell.h"
#include "game/shop/store/StorePanel.h"

namespace game {

REGISTER_COMPONENT(StorePanelChestsContainer)

const StorePanelChestsContainer::Cells& StorePanelChestsContainer::GetCells(Box&) {
    engine::ForEachEnumValue<RuredChestType>(
        [&](auto, RuredChestType size) { NextCell<StoreChestsCell>().Configure(size); });
    return cells;
}

void StorePanelChestsContainer::CategorySelected() {
    // The cast is unchecked: this container has to sit in a StorePanel.
    static_cast<StorePanel&>(ParentPanel()).ShowHeader(false);
}

}  // namespace game
