/*
 * Passes one flag to the button itself and, where they are set, the cards.
 */
#include "game/house/hud/InventoryButton.h"

#include "engine/content/ComponentTypes.h"

namespace game {

REGISTER_COMPONENT(InventoryButton)

void InventoryButton::SetInventoryInteractable(bool to) {
    SetInteractable(to);
    if (cards) cards->SetInteractable(to);
}

}  // namespace game
