/*
 * Reads the catalogue of keepsakes and holds the one manager that answers for them during a run.
 * OnCreated enters the manager in the per-run slot and hands the catalogue to the base class,
 * while the items reach their manager and the inventory of finds through the static Instance()
 * calls.
 */
#include "game/house/finds/KeepsakesManager.h"

#include "engine/content/ContentValue.h"
#include "engine/content/NeededTexts.h"
#include "engine/core/PerRun.h"
#include "game/economy/inventory/CollectedIds.h"
#include "game/house/finds/KeepsakeItem.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(KeepsakesManager)

namespace {
const ContentValue<std::vector<KeepsakeItem>> allKeepsakes("catalogue/keepsakes", [](const auto& all,
                                                                                     const auto& file) {
    NeedTexts(all, file.json, Place(file), [](const KeepsakeItem& item) { item.DisplayName(); });
});
PerRun<Ref<KeepsakesManager>> keepsakesManager;
}  // namespace

KeepsakesManager* KeepsakesManager::Instance() {
    return keepsakesManager->Get();
}

void KeepsakesManager::OnCreated() {
    // A second manager removes its own object and returns before it can replace the first or list
    // the catalogue again.
    if (*keepsakesManager) return Object().Destroy();
    *keepsakesManager = this;
    List(*allKeepsakes);
    JoinDebugMenu("KeepsakesToggle", "Unlock All Keepsakes");
}

game::Inventory<std::string>* KeepsakesManager::Inventory() const {
    return KeepsakeInventory::Instance();
}

const CollectableManager* KeepsakeItem::Manager() const {
    return KeepsakesManager::Instance();
}

Inventory<std::string>* KeepsakeItem::Found() const {
    return KeepsakeInventory::Instance();
}

}  // namespace game
