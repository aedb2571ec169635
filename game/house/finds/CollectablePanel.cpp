/*
 * Fills an album with one cell for each item of the catalogue and puts the player's finds into the
 * first of them. Show hands over the manager before the panel opens, because OnShow reads the
 * catalogue and the finds from it. OnHide destroys the cells, so that each opening builds them
 * anew. For the introduction, a flag set before the opening makes OnShow lock the close button
 * until an unlocked item is chosen.
 */
#include "game/house/finds/CollectablePanel.h"

#include "engine/content/Templates.h"
#include "engine/data/Format.h"
#include "engine/interface/Label.h"
#include "engine/interface/ScrollView.h"
#include "game/app/persist/Inventory.h"
#include "game/house/finds/CollectableInfoPanel.h"
#include "game/house/finds/CollectableManager.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CollectablePanel)

void CollectablePanel::Show(CollectableManager& manager, const std::string& heading) {
    title->SetText(heading);
    collectableManager = &manager;
    Panel::Show();
}

void CollectablePanel::OnShow() {
    const std::vector<const CollectableItem*>& items = collectableManager->Items();
    const std::vector<std::string> collected = collectableManager->GetCollectedIDs();
    for (size_t i = 0; i < items.size(); ++i) {
        cells.push_back(Templates::Make(cellPrefab, scrollParent.Get()).Get<CollectableCell>());
        if (i >= collected.size()) continue;
        const CollectableItem* item = collectableManager->GetCollectableWithID(collected[i]);
        if (!item) continue;  // perhaps of a newer version of the game
        // Cells fill in the order of the collected ids, while place is the index in the catalogue:
        // item 7, if collected first, stands in cell 0.
        const auto place = static_cast<size_t>(std::find(items.begin(), items.end(), item) - items.begin());
        cells.back()->Object().name = item->ID();
        cells.back()->Configure(item, place, {this, &CollectablePanel::Selected});
    }
    const Inventory<std::string>* found = collectableManager->Inventory();
    const auto known = std::ranges::count_if(
        items, [&](const CollectableItem* item) { return found && found->ContainsItem(item->ID()); });
    count->SetText(Format("{0}/{1}", known, items.size()));
    scrollView->SetVerticalPosition(1);

    if (!pulseItemFour) return;
    CollectableCell* forced = ForcedCell();
    // With nothing found there is no cell to tap, so the close button stays usable and the player
    // can leave.
    closeButton->SetInteractable(!forced);
    if (!forced) return;
    forced->PulseButton(true);
    tutorialHand.TapOn(*forced->Object().Get<Box>());
}

void CollectablePanel::Selected(const CollectableItem* item) {
    if (!item || !item->Unlocked()) return;
    tutorialHand.Remove();
    closeButton->SetInteractable(true);
    if (auto* reader = PanelManager::Instance()->GetPanel<CollectableInfoPanel>()) reader->Configure(item);
}

void CollectablePanel::OnHide() {
    for (SceneObject* cell : scrollParent->Children()) cell->Destroy();
    cells.clear();
    closeButton->SetInteractable(true);
    tutorialHand.Remove();
}

// --- For the introduction

void CollectablePanel::ForceSelection() {
    closeButton->SetInteractable(false);
    pulseItemFour = true;
}

void CollectablePanel::ReturnToNormal() {
    closeButton->SetInteractable(true);
    if (CollectableCell* forced = ForcedCell()) forced->PulseButton(false);
    pulseItemFour = false;
}

CollectableCell* CollectablePanel::ForcedCell() const {
    constexpr size_t fourth = 4;
    // Cells stand only between OnShow and OnHide. This check also keeps the manager from being
    // read before the first Show has set it.
    if (cells.empty()) return nullptr;
    // With 30 cells and 2 finds this gives 2, hence cells[1]; with 9 finds it gives 4, hence
    // cells[3].
    const size_t place = std::min({fourth, cells.size(), collectableManager->GetCollectedIDs().size()});
    return place > 0 ? cells[place - 1].Get() : nullptr;
}

}  // namespace game
