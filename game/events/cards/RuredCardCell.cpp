/*
 * Draws one card in the look that its place calls for: a choice, the inventory, a chest or an
 * empty slot. Each Configure method works out whether the card counts as found and owned, and
 * leaves the drawing to Show and ShowCount. The card and the delegate are kept for OnSelect.
 */
#include "game/events/cards/RuredCardCell.h"

#include "game/events/cards/RuredCardManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredCardCell)

void RuredCardCell::Configure(const RuredCard& card, int place, SelectionDelegate whenSelected) {
    index = place;
    selectionDelegate = std::move(whenSelected);
    const int copies = RuredCardManager::Instance()->GetOwnedCardCount(card);
    Show(card, true, copies > 0);
    // A single copy goes without a number; three copies show 3.
    ShowCount(copies > 1, copies);
}

void RuredCardCell::ConfigureForInventory(const RuredCard& card, int place, SelectionDelegate whenSelected) {
    index = place;
    selectionDelegate = std::move(whenSelected);
    const RuredCardManager& cards = *RuredCardManager::Instance();
    // A card can be found and yet have no copies left: it then shows its picture under the mask,
    // with a count of 0 and a button that can't be pressed.
    const bool isFound = cards.HasBeenFound(card), isOwned = cards.Owned(card);
    Show(card, isFound, isOwned);
    ShowCount(isFound, cards.GetOwnedCardCount(card));
    if (ruredButton) ruredButton->SetInteractableSilently(isOwned);
}

void RuredCardCell::ConfigureFound(const RuredCard& card, int copies) {
    Show(card, true, true);
    ShowCount(true, copies);
}

void RuredCardCell::ConfigureBlank(SelectionDelegate whenSelected) {
    selectionDelegate = std::move(whenSelected);
    // Show comes first, because it sets the frame and title that the next lines replace.
    Show(RuredCardManager::UnknownCard(), true, true);
    overlay->SetSprite("RuredCards/Card_GreenBack");
    cardTitle->SetText(Translation::Get("Panels/Common/Term/None"));
    ShowCount(false, 0);
}

void RuredCardCell::Show(const RuredCard& card, bool isFound, bool isOwned) {
    // Kept by address for OnSelect, so the card must outlive its use in this cell.
    ruredCard = &card;
    cardTitle->SetText(isFound ? card.DisplayName() : Translation::Get("Cats/UnknownCard"));
    card.type == RuredCardType::None ? cardImage->SetSpriteAsTransparent()
                                     : cardImage->SetSprite(card.SpriteResourcePath());
    cardImage->SetColors(isFound ? "" : "locked");
    overlay->SetSprite(RuredCard::OverlayResourcePath(isFound ? card.category : RuredCardCategory::Unknown));
    background->SetTint(isFound ? card.colour : RuredCardManager::UnknownCard().colour);
    lightRays->SetEnabled(isOwned);
    // A card not yet found has no mask; its "locked" colours and unknown frame set it apart.
    unownedMask->SetActive(isFound && !isOwned);
}

void RuredCardCell::ShowCount(bool show, int copies) {
    notification->SetActive(show);
    notificationCount->SetText(Format("{0}", copies));
}

void RuredCardCell::SetInspectionDelegate(InspectionDelegate whenInspected) {
    inspectionDelegate = std::move(whenInspected);
    inspectButton->SetActive(true);
}

void RuredCardCell::ClearManagedImages() {
    // Only the pictures go. The card is still remembered, and the cell must be configured again
    // before it is shown.
    cardImage->SetSpriteAsTransparent();
    overlay->SetSpriteAsTransparent();
}

void RuredCardCell::OnSelect() {
    // Before the first Configure there is no card to pass on, so a tap does nothing.
    if (ruredCard) selectionDelegate(index, *ruredCard);
}

}  // namespace game
