/*
 * Keeps the single chest beside the house up to date in each frame and swaps it with the view of
 * all chests. A round that is due begins before anything is read, so time, light and count belong
 * to the new one.
 */
#include "game/events/chests/ChestHudGroup.h"

#include "game/events/chests/ChestCell.h"
#include "game/events/chests/ChestHud.h"
#include "game/events/chests/RuredChestsManager.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/SlidingDrawer.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ChestHudGroup)

std::string ChestHudGroup::ChestCount() {
    RuredChestsManager& chests = *RuredChestsManager::Instance();
    // FoundChests holds the places still to be found as well, so its size is the total.
    return Format("{0} / {1}", chests.GetFoundCount(), chests.FoundChests().size());
}

bool ChestHudGroup::IsUnderDrawer() {
    const SlidingDrawer* drawer = SlidingDrawer::OfHouse();
    return drawer && drawer->IsOut();
}

void ChestHudGroup::OnFrame() {
    remainingTime->Object().SetActive(!IsUnderDrawer());
    RuredChestsManager* chests = RuredChestsManager::Instance();
    if (!chests) return;
    // The house begins no round while the player reads something beside this.
    if (chests->CanGatherChests()) chests->ResetChests();
    remainingTime->SetText(chests->GatherDateTimeFormat());
    cell->Light(chests->CanFindChestCells());
    const int found = chests->GetFoundCount();
    // The text and the picture are set again only when the count differs from the last one shown.
    // As that starts at -1, even a count of 0 is drawn the first time.
    if (std::exchange(shownCount, found) == found) return;
    chestCount->SetText(ChestCount());
    // This cell stands for the whole round: one found chest is enough to show it open.
    cell->Configure({RuredChestType::Small, found > 0 ? ChestFoundStates::Found : ChestFoundStates::Locate});
}

void ChestHudGroup::ShowAll(bool all) {
    const auto* hud = PanelManager::Instance()->GetPanel<HUDPanel>();
    // Both views must be there before either is switched, or the house could be left with none.
    if (!hud || !hud->ChestHud() || !hud->ChestHudGroup()) return;
    // Without a new closing time the old one would have passed, and ChestHud would close in its
    // first frame.
    if (all) hud->ChestHud()->Get<ChestHud>()->StayOpen();
    hud->ChestHud()->SetActive(all);
    hud->ChestHudGroup()->SetActive(!all);
}

void ChestHudGroup::OnSelect() {
    ShowAll(true);
}

}  // namespace game
