/*
 * Shows a card with its count, and passes a tap on only if the card has been found.
 */
#include "game/shop/inventory/InventoryCardCell.h"

namespace game {

REGISTER_COMPONENT(InventoryCardCell)

void InventoryCardCell::Configure(const RuredCard& card, OnCellSelectedDelegate cellSelected) {
    cellSelectedDelegate = std::move(cellSelected);
    ruredCardCell->ConfigureForInventory(card, 0);
    Object().name = card.identifier;
    const RuredCardManager& cards = *RuredCardManager::Instance();
    count->SetActive(!cards.HasBeenFound(card));
    countText->SetText(engine::Format("{0}", cards.GetOwnedCardCount(card)));
    // Owning a card decides whether it pulses, having found it whether it can be chosen.
    SetPulsing(cards.Owned(card));
}

bool InventoryCardCell::CanSelectCard() const {
    // A cell that isn't configured yet may have no card, so that is tested before the card is
    // used.
    return ruredCardCell->Card() && RuredCardManager::Instance()->HasBeenFound(*ruredCardCell->Card());
}

void InventoryCardCell::OnCellSelected() {
    if (CanSelectCard()) cellSelectedDelegate();
}

void InventoryCardCell::SpriteCleanUp() {
    ruredCardCell->ClearManagedImages();
}

}  // namespace game
