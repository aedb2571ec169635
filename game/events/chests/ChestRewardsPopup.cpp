/*
 * Fills the cells with the chests of the round and lights the place of the next one to find. A
 * change redraws them while the popup is visible, and enabling it catches up on what came while it
 * was hidden. Between these a timer renews the light.
 */
#include "game/events/chests/ChestRewardsPopup.h"

#include "engine/core/Time.h"
#include "game/events/chests/RuredChestsManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ChestRewardsPopup)

void ChestRewardsPopup::OnCreated() {
    if (RuredChestsManager* chests = RuredChestsManager::Instance())
        chests->onChestsChanged.Add(this, [this] {
            if (Object().ActiveInHierarchy()) UpdateCells();
        });
}

void ChestRewardsPopup::OnEnabled() {
    UpdateCells();
}

void ChestRewardsPopup::OnDisabled() {
    for (const auto& cell : cells)
        if (cell) cell->HideChest();
}

void ChestRewardsPopup::OnFrame() {
    if (look.IsOver(Time::RealDelta())) LightNext();
}

void ChestRewardsPopup::UpdateCells() {
    RuredChestsManager* chests = RuredChestsManager::Instance();
    if (!chests) return;
    const RuredChestsManager::Chests& found = chests->FoundChests();
    // Cells and chests are matched by position, up to the shorter of the two lists.
    for (size_t i = 0; i < std::min(cells.size(), found.size()); ++i) cells[i]->Configure(found[i]);
    LightNext();
}

void ChestRewardsPopup::LightNext() {
    // UpdateCells comes here too, so the wait counts from the latest refresh.
    look.Restart();
    RuredChestsManager* chests = RuredChestsManager::Instance();
    if (!chests) return;
    const RuredChestsManager::Chests& found = chests->FoundChests();
    // The position of the first chest still to be found: after two found ones it is 2.
    const auto next = std::ranges::find(found, ChestFoundStates::Locate, &RuredChestItem::foundState) - found.begin();
    const bool canFind = chests->CanFindChestCells();
    // Every cell is told, so the light of the previous place goes out.
    for (size_t i = 0; i < cells.size(); ++i) cells[i]->Light(canFind && static_cast<ptrdiff_t>(i) == next);
}

}  // namespace game
