/*
 * Holds the steps that lessons about treats have in common, for derived moments to call.
 * SetUpTreats sees to the stock, opens the HUD's button and configures the TreatsManager for a
 * cat, and LockInventoryToTreats narrows the inventory. OnTreatIsGiven takes back the settings of
 * the HUD and the manager, so it belongs after each SetUpTreats.
 */
#include "game/story/moments/TreatLesson.h"

#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatItem.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/inventory/InventoryPanelTreatsContainer.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

void TreatLesson::SetUpTreats(const std::string& targetCat) {
    const auto& treats = TreatsManager::Treats();
    PlayerTreats* player = PlayerTreats::Instance();
    // Only the first treat of the list counts. With an amount of 0 the update is made with 1, with
    // 3 nothing changes. The test for an empty list comes before front(), which needs an element.
    if (const Treat* owned = player && !treats.empty() ? player->GetTreat(treats.front().TreatId()) : nullptr;
        owned && owned->amount <= 0)
        player->UpdateTreat(owned->name, 1);
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->ShowButtons(true);
        hud->HighlightTreat(true);
        hud->UnlockButtons({HUDPanel::Buttons::Treats});
        hud->EnableTreatCancelation = false;
    }
    PointAtTreatButton();
    if (TreatsManager* manager = TreatsManager::Instance()) manager->ConfigureForFTU(targetCat, false);
}

void TreatLesson::PointAtTreatButton() {
    // The old hand must go first: once the Ref points to a new one, nothing here could take the
    // old one away.
    RemoveHand();
    tutorialHand = PointAt(HUDPanel::Buttons::Treats);
}

bool TreatLesson::LockInventoryToTreats() {
    constexpr int firstCell = 0;
    auto* inventory = PanelManager::Instance()->GetPanel<InventoryPanel>();
    inventory->LockDown(InventoryShelf::Treats, false, firstCell, InventoryPanel::unchanged, true, true, false);
    // The cast gives null when another container, or none, is current. Then closing stays unlocked
    // and the caller gets false.
    const bool showsTreats =
        dynamic_cast<InventoryPanelTreatsContainer*>(inventory->CurrentInventoryCategoryContainer());
    if (showsTreats) inventory->LockClose();
    return showsTreats;
}

void TreatLesson::OnTreatIsGiven() {
    KillUITap();
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->HighlightTreat(false);
        hud->LockButtons(HUDPanel::AllButtons());
        hud->HideButtons(false);
        hud->EnableTreatCancelation = true;
    }
    RemoveHand();
    SetReminderTick(true);
    if (TreatsManager* manager = TreatsManager::Instance()) manager->ReturnToNormal();
}

void TreatLesson::RemoveHand() {
    TakeAway(tutorialHand);
}

}  // namespace game
