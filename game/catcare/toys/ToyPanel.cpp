/*
 * Builds a cell for each owned toy that the catalogue knows, and shows the chosen one larger.
 * Showing the panel fills it and hiding it destroys the cells again. FillItems only appends, so a
 * second call without ClearItems in between would double the list. Each cell carries a delegate to
 * Preview, by which a choice reaches the panel.
 */
#include "game/catcare/toys/ToyPanel.h"

#include "engine/content/Templates.h"
#include "engine/interface/Label.h"
#include "game/catcare/toys/ToysManager.h"
#include "game/economy/inventory/CollectedIds.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ToyCell)
REGISTER_COMPONENT(ToyPanel)

void ToyCell::Configure(const ToyItem& item, SelectionDelegate selected) {
    // Only the address is kept, so the item must outlive the cell. FillItems passes entries of the
    // catalogue, not temporaries.
    toy = &item;
    selectionDelegate = std::move(selected);
    itemImage->SetSprite(item.Image());
}

void ToyPanel::FillItems() {
    if (auto* owned = ToyInventory::Instance())
        for (const std::string& id : owned->GetItems()) {
            const ToyItem* toy = ToysManager::GetToyItemFromId(id);
            if (!toy) continue;
            SceneObject& made = Templates::Make(toyCellPrefab, scrollParent.Get());
            made.name = id;
            cells.push_back(made.Get<ToyCell>());
            cells.back()->Configure(*toy, {this, &ToyPanel::Preview});
        }
    preview->SetActive(!cells.empty());
    emptyInfo->SetActive(cells.empty());
    // Comes after the loop, when the first cell already has its toy and its delegate.
    if (!cells.empty()) cells.front()->OnSelection();
}

void ToyPanel::Preview(const ToyItem& toy) {
    previewName->SetText(toy.Name());
    previewImage->SetSprite(toy.Image());
}

void ToyPanel::ClearItems() {
    for (ToyCell* cell : Present(std::exchange(cells, {}))) cell->Object().Destroy();
}

}  // namespace game
