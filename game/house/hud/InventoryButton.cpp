#include "game/house/hud/InventoryButton.h"

#include "engine/content/ComponentTypes.h"

namespace game {

REGISTER_COMPONENT(InventoryButton)

void InventoryButton::SetInventoryInteractable(bool to) {
    SetInteractable(to);
    // A game without an inventory shows the button dimmed for good.
    if (inventory && Enabled()) inventory->SetTint(engine::Color(1, 1, 1, to ? 1 : 0.5f));
    if (cards) cards->SetInteractable(to);
}

}  // namespace game
