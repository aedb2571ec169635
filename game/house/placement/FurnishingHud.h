#pragma once
// What the HUD shows while the player furnishes, in place of all else: what is on offer, and the buttons that end it.

#include "game/ui/widgets/TapHand.h"

namespace game {

class FurniturePurchasePopup;
class HUDPanel;
class ItemPlacement;
class RuredButton;

class FurnishingHud {
public:
    explicit FurnishingHud(const ItemPlacement& placement) : placement(placement) {}

    void Show();
    void Hide();
    // Each frame, while it is shown.
    void Update();

    // Both none in a scene without one.
    static HUDPanel* Panel();
    static FurniturePurchasePopup* Popup();

private:
    void UpdateButtons();
    // The story's hand, once its button answers.
    void ShowHand();

    const ItemPlacement& placement;
    TapHand hand;
    engine::Ref<RuredButton> handOn;
};

}  // namespace game
