/*
 * Looks things up by id, where the first match wins, and lists the ids that count as found.
 */
#include "game/house/finds/CollectableManager.h"

#include "game/app/persist/Inventory.h"
#include "game/ui/debug/DebugMenu.h"

namespace game {

const CollectableItem* CollectableManager::GetCollectableWithID(std::string_view id) const {
    for (const CollectableItem* item : items)
        if (item->ID() == id) return item;
    return nullptr;
}

void CollectableManager::JoinDebugMenu(std::string_view id, std::string_view label) {
    DebugMenu::SetToggle(id, label, DebugUnlockAll, {this, [this](bool unlock) { DebugUnlockAll = unlock; }});
}

std::vector<std::string> CollectableManager::GetCollectedIDs() const {
    std::vector<std::string> ids;
    // Asked anew at each call, so the toggle changes the answer without touching the inventory.
    // With neither the switch nor an inventory the list stays empty.
    if (DebugUnlockAll)
        for (const CollectableItem* item : items) ids.push_back(item->ID());
    else if (game::Inventory<std::string>* found = Inventory())
        ids = found->GetItems();
    return ids;
}

}  // namespace game
