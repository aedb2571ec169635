#pragma once
// Asks for the coins and materials that a renovation takes, and starts it.

#include "game/house/RoomUnlock.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredButton.h"
#include "game/ui/widgets/TapHand.h"

namespace engine {
class Label;
}

namespace game {

class ManagedImage;

class RenovatePanel : public Panel {
public:
    // Shows itself for a room.
    void Configure(RoomManager& room);

    // Pays for everything, once, and lets the work begin.
    void RenovateButtomPressed();
    engine::Event<const std::string&> renoStartedDelegate;  // in which room

    // --- For the introduction

    // The room that it speaks of; empty: any. The terms of others can be closed, and no hand points there.
    std::string lessonRoom;
    bool IsInLesson() const;
    void LockClose(bool lockClose);
    void PulseClose();
    // Let a hand tap on a button, now or when the panel is shown.
    void ShowCloseHand() { ShowHand(*closeButton); }
    void ShowBuyHand() { ShowHand(*renovateButton); }
    // Sells no materials from the next time on.
    void LockHardwarePurchase(bool lockPurchase) { lockPurchaseHardware = lockPurchase; }
    // Gives the player what is missing of a material to have so many.
    void AddRequiredHardwareAmount(const std::string& key, int total);

    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Label> title, priceText;
    engine::Ref<ManagedImage> roomImage;  // as it will be
    engine::Ref<engine::Label> note;      // how long it takes, or where cats find what is missing
    engine::Ref<RuredButton> renovateButton, closeButton;
    engine::Ref<engine::SceneObject> hardwareBG;  // the cells stand below it
    std::string cellPrefab = "widgets/HardwareCell";
    BOOST_DESCRIBE_CLASS(RenovatePanel, (Panel), (RenovateButtomPressed),
                         (title, roomImage, note, priceText, renovateButton, closeButton, hardwareBG, cellPrefab), ())

private:
    void AddItems();
    void ClearItems();
    void SetCloseButton();
    // The button works when all materials are there. Coins don't matter: without them it leads to the shop.
    void SetButton();
    void ShowHand(RuredButton& on);
    void TryShowHand();

    engine::Ref<RoomManager> room;
    bool lockPurchaseHardware = false;
    bool isCloseLocked = false;
    TapHand hand;
    engine::Ref<RuredButton> showHandTarget;  // where it is yet to be shown
};

}  // namespace game
