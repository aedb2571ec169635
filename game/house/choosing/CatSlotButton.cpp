/*
 * SetIsActive stores the state and swaps the sprite at once, and OnCreated draws the initial one,
 * so the picture matches the state from the start.
 */
#include "game/house/choosing/CatSlotButton.h"

namespace game {

REGISTER_COMPONENT(CatSlotButton)

void CatSlotButton::OnCreated() {
    RuredButton::OnCreated();
    UpdateActiveSprite();
}

void CatSlotButton::SetIsActive(bool to) {
    isActive = to;
    UpdateActiveSprite();
}

void CatSlotButton::UpdateActiveSprite() {
    activeImage->SetSprite(GetActiveSpriteResourcePath(isActive));
}

std::string CatSlotButton::GetActiveSpriteResourcePath(bool active) {
    return active ? "AdditionalCats/Icon_Active" : "AdditionalCats/Icon_InActive";
}

}  // namespace game
