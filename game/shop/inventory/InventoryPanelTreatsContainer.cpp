/*
 * Lists the treats for which the player has a record and gives one away on a tap. Give looks the
 * stock up again at the tap, then either opens the store's treats, or hands the treat to one cat
 * or a whole room and closes the panel.
 */
#include "game/shop/inventory/InventoryPanelTreatsContainer.h"

#include "game/app/util/StoryQuestions.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/inventory/InventoryTreatsCell.h"
#include "game/shop/store/StorePanel.h"

namespace game {

REGISTER_COMPONENT(InventoryPanelTreatsContainer)

const InventoryPanelTreatsContainer::Cells& InventoryPanelTreatsContainer::GetCells(Box&) {
    const std::vector<TreatItem>& treats = TreatsManager::Treats();
    for (size_t place = 0; place < treats.size(); ++place) {
        const TreatItem& treat = treats[place];
        // Only a missing record drops a treat. One with an amount of 0 keeps its cell, and its tap
        // leads to the store.
        if (!PlayerTreats::Instance()->GetTreat(treat.TreatId())) continue;
        // The introduction keeps the second and the third one for later.
        const bool isOpen = storyQuestions->isFreePlayMomentOrCompletedFTU() || (place != 1 && place != 2);
        auto& cell = NextCell<InventoryTreatsCell>();
        // The tile goes by the place among all treats, so skipped ones leave gaps in the
        // numbering.
        cell.SetTile(place);
        cell.SetInteractable(isOpen);
        cell.Configure(treat, {this, [this, &treat] { Give(treat); }}, !isOpen);
    }
    return cells;
}

void InventoryPanelTreatsContainer::CategorySelected() {
    static_cast<InventoryPanel&>(ParentPanel()).ShowExtra(InventoryPanel::Extra::Treats);
}

void InventoryPanelTreatsContainer::Give(const TreatItem& treat) {
    TreatsManager* treats = TreatsManager::Instance();
    const Treat* stock = PlayerTreats::Instance()->GetTreat(treat.TreatId());
    if (!treats || !stock || stock->amount <= 0) {
        InventoryShopBasePanel::Open(StoreShelf::Treats);
        return;
    }
    // Reads the flag and clears it in one step, so a choice for the whole room holds for one treat
    // only.
    if (std::exchange(treats->GivingAllTreats, false))
        treats->GiveTreatsAll(stock, &treat);
    else
        treats->GiveTreat(&treat);
    ParentPanel().Hide();
}

}  // namespace game
