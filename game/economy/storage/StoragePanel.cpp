/*
 * Turns each of the three choices into a kind of stock and opens the same info panel with it.
 */
#include "game/economy/storage/StoragePanel.h"

#include "game/economy/storage/StorageInfoPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(StoragePanel)

namespace {

void ShowStock(StorageInfoPanel::StorageType type) {
    // If the manager has no such panel to give, the choice does nothing.
    if (auto* panel = PanelManager::Instance()->GetPanel<StorageInfoPanel>()) panel->ShowWithType(type);
}

}  // namespace

void StoragePanel::OnHardwareSelected() {
    ShowStock(StorageInfoPanel::StorageType::Hardware);
}

void StoragePanel::OnLuresSelected() {
    ShowStock(StorageInfoPanel::StorageType::Lures);
}

void StoragePanel::OnTreatsSelected() {
    ShowStock(StorageInfoPanel::StorageType::Treats);
}

}  // namespace game
