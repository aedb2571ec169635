#pragma once
// Asks for the coins and materials that a renovation takes, and starts it.

#include "game/house/RoomUnlock.h"
#include "game/ui/panels/Panel.h"

namespace engine {
class Label;
}

namespace game {

class RuredButton;

class RenovatePanel : public Panel {
public:
    // Shows itself for a room.
    void Configure(RoomManager& room);

    // Pays for everything, once, and lets the work begin.
    void RenovateButtomPressed();
    engine::Event<> renoStartedDelegate;

    // --- For the introduction

    void LockClose(bool lockClose);
    void PulseClose();
    // Sells no materials from the next time on.
    void LockHardwarePurchase(bool lockPurchase) { lockPurchaseHardware = lockPurchase; }
    // Gives the player what is missing of a material to have so many.
    void AddRequiredHardwareAmount(const std::string& key, int total);

    void OnShow() override;
    void OnHide() override;
    void OnBackPressed() override;

protected:
    engine::Ref<engine::Label> priceText;
    engine::Ref<RuredButton> renovateButton, closeButton;
    engine::Ref<engine::SceneObject> hardwareBG;  // the cells stand below it
    std::string cellPrefab = "widgets/HardwareCell";
    BOOST_DESCRIBE_CLASS(RenovatePanel, (Panel), (RenovateButtomPressed),
                         (priceText, renovateButton, closeButton, hardwareBG, cellPrefab), ())

private:
    void AddItems();
    void ClearItems();
    // The button works when all materials are there. Coins don't matter: without them it leads to the shop.
    void SetButton();

    engine::Ref<RoomManager> room;
    bool lockPurchaseHardware = false;
};

}  // namespace game
