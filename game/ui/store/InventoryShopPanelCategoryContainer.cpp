/*
 * Fills the grid of one category from a pool of cells and keeps them in the order they are shown.
 * InitAndGetCells registers the pool and empties the list, then calls the derived class's
 * GetCells, which takes each cell through TakeCell. The pool's number is set there, so no cell can
 * be taken before it. Lookups and highlighting work on the same list.
 */
#include "game/ui/store/InventoryShopPanelCategoryContainer.h"

#include "engine/content/Templates.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pools/UIPoolManager.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

using namespace engine;

using Container = InventoryShopPanelCategoryContainer;

std::string Container::ContainerTitle() const {
    return Translation::Get(containerTitle);
}

const Container::Cells& Container::InitAndGetCells(Box& cellParent) {
    poolID = UIPoolManager::RegisterPool(*cellPrefab->Object().Get<Box>(), UIPool::Scope::Panel, maxPoolCount, false,
                                         keepAlive, &cellParent);
    // Not to whatever lies on top now: a popup over the store would take the cells along when it goes.
    UIPoolManager::SetScope(poolID, cellParent.Object().GetInParents<Panel>(true));
    // What is shown again stays loaded meanwhile.
    std::vector<SpriteRef> shownBefore;
    // The list has to be empty before GetCells, since TakeCell appends to it and counts places
    // from its size. Cells that are gone by now are skipped.
    for (const auto& cell : std::exchange(cells, {}))
        if (cell) shownBefore.push_back(cell->ItemSprite());
    return GetCells(cellParent);
}

InventoryShopPanelCell& Container::TakeCell() {
    SceneObject& object = UIPoolManager::GetObject(poolID)->Object();
    // The size before appending is the new cell's place: with three cells taken, the fourth gets
    // index 3. So place in the list and place in the grid agree.
    object.SetSiblingIndex(static_cast<int>(cells.size()));
    auto& cell = *object.Get<InventoryShopPanelCell>();
    cell.Reset();
    cells.emplace_back(&cell);
    return cell;
}

int Container::GetIndexForCell(const InventoryShopPanelCell* cell) const {
    const auto found = std::find(cells.begin(), cells.end(), cell);
    return found == cells.end() ? -1 : static_cast<int>(found - cells.begin());
}

// Takes the -1 of GetIndexForCell too, and gives null for it.
InventoryShopPanelCell* Container::GetCellAtIndex(int index) const {
    return index >= 0 && index < static_cast<int>(cells.size()) ? cells[index].Get() : nullptr;
}

void Container::SelectFirstCell() const {
    if (InventoryShopPanelCell* first = GetCellAtIndex(0)) first->OnCellSelected();
}

// A cell that isn't in the list leaves none framed.
void Container::Highlight(const InventoryShopPanelCell* chosen) const {
    for (const auto& cell : cells) cell->Select(cell == chosen);
}

InventoryShopBasePanel& Container::ParentPanel() const {
    return *Object().GetInParents<InventoryShopBasePanel>(true);
}

// The new tab goes into the caller's list, not into a field, so GetSubCategoryButtons must return
// that same list.
InventoryShopPanelSubCategoryButton& Container::AddSubCategoryButton(SubCategoryButtons& buttons, Box& buttonParent,
                                                                     const std::string& spriteName,
                                                                     const std::string& containerName,
                                                                     bool showSpecialCat) const {
    const SceneObject& original = ParentPanel().SubCategoryButtonPrefab()->Object();
    auto& button = *Templates::Copy(original, &buttonParent.Object()).Get<InventoryShopPanelSubCategoryButton>();
    button.Configure(spriteName, containerName, showSpecialCat);
    buttons.emplace_back(&button);
    return button;
}

}  // namespace game
