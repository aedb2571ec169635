/*
 * Keeps the HUD in step with the placing of furniture. Show and Hide exchange the usual buttons
 * for those of furnishing and back. Update sets first which buttons can be used and then where the
 * hand taps, in this order because the hand goes only to a button that is interactable. The panel
 * and its popup are looked up anew at each call, and either may be null.
 */
#include "game/house/placement/FurnishingHud.h"

#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using engine::Box, engine::Label;

static void AllowWhileFurnishing(RuredButton* button, bool to) {
    // Sets the button only on a change, as Update asks again and again.
    if (button && button->Interactable() != to) button->SetInteractable(to);
}

HUDPanel* FurnishingHud::Panel() {
    return PanelManager::Find<HUDPanel>();
}

FurniturePurchasePopup* FurnishingHud::Popup() {
    const HUDPanel* hud = Panel();
    return hud ? hud->FurniturePurchasePopup() : nullptr;
}

void FurnishingHud::Show() {
    if (HUDPanel* hud = Panel()) {
        hud->HideButtons(false);
        hud->ShowFurnitureButtons(true);
        hud->ShowRuredVisitTimer(false);
    }
    // This function may be unset, so it is tested before the call.
    if (hudFeatures->showQuests) hudFeatures->showQuests(false);
}

void FurnishingHud::Hide() {
    if (HUDPanel* hud = Panel()) {
        hud->ShowFurniturePurchasePopup(false, nullptr, false);
        hud->ShowFurnitureButtons(false);
        hud->ShowRuredVisitTimer(true);
        hud->ShowButtons();
    }
    if (hudFeatures->showQuests) hudFeatures->showQuests(true);
}

void FurnishingHud::Update() {
    UpdateButtons();
    ShowHand();
}

void FurnishingHud::UpdateButtons() {
    const HUDPanel* hud = Panel();
    if (!hud) return;
    const bool inOrder = placement.IsRoomInOrder(), keepsAll = placement.LockFurnitureRemoval;
    AllowWhileFurnishing(hud->FurnitureConfirmButton(), inOrder && !placement.LockFurnitureDone);
    // Nobody should take it for the button that buys.
    const bool declines = placement.NewItem() && !placement.HasPlaced();
    hud->FurnitureConfirmButton()->Object().Get<Label>()->SetText(
        Translation::Get(declines ? "Panels/HUDPanel/DeclineFurniture" : "Panels/HUDPanel/ConfirmFurniture"));
    // Unlike the buttons to confirm and to shop, this one does not need a room in order, so a
    // muddle can still be cancelled.
    AllowWhileFurnishing(hud->FurnitureCancelButton(), !keepsAll);
    AllowWhileFurnishing(hud->FurnitureShopButton(), inOrder && !keepsAll && !placement.LockFurnitureAdd);
    if (Popup()) Popup()->UpdateButtons();
}

void FurnishingHud::ShowHand() {
    const auto wanted = [](bool show, RuredButton* button) { return show && button && button->Interactable(); };
    RuredButton* done = Panel() ? Panel()->FurnitureConfirmButton() : nullptr;
    RuredButton* buy = Popup() ? Popup()->BuyButton() : nullptr;
    // Done goes before buy. If both are asked for but done is locked, the hand goes to buy.
    RuredButton* target = wanted(placement.ShowHandOnDone, done) ? done
                          : wanted(placement.ShowHandOnBuy, buy) ? buy
                                                                 : nullptr;
    // With the same target the hand is left to go on; calling TapOn at each update would start it
    // over. A null target removes it.
    if (handOn == target) return;
    handOn = target;
    target ? void(hand.TapOn(*target->Object().Get<Box>())) : hand.Remove();
}

}  // namespace game
