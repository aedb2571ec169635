#pragma once
// The HUD's way to what the player owns, and to the cards, which are locked with it.

#include "game/ui/widgets/RuredButton.h"

namespace game {

class InventoryButton : public RuredButton {
public:
    bool InventoryInteractable() const { return Interactable(); }
    void SetInventoryInteractable(bool to);

protected:
    engine::Ref<RuredButton> cards;
    BOOST_DESCRIBE_CLASS(InventoryButton, (RuredButton), (), (cards), ())
};

}  // namespace game
