/*
 * Shows the terms of a renovation and takes the payment. Configure() picks the room and shows the
 * panel, whereupon OnShow() fills in texts, cells and buttons from that room's RoomUnlock. Each
 * cell calls SetButton() after a purchase, so the renovate button follows the materials. The
 * introduction can lock the closing, stop the sale of materials and ask for a hand, which waits
 * until the panel is seen.
 */
#include "game/house/renovation/RenovatePanel.h"

#include "engine/content/Templates.h"
#include "engine/interface/Box.h"
#include "engine/interface/Label.h"
#include "game/app/util/Date.h"
#include "game/app/util/StoryCue.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/renovation/HardwareCell.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/house/renovation/RoomPictures.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

namespace {

// "30s" or "5m", as people write a length of time, in place of "0m 30s" and "5m 0s".
std::string WithoutZeros(const std::string& time) {
    // Without a blank, `find` gives npos, and npos + 1 wraps round to 0. Both parts are then the
    // whole text, and "45s" comes back unchanged.
    const size_t blank = time.find(' ');
    const std::string first = time.substr(0, blank), second = time.substr(blank + 1);
    return first.front() == '0' ? second : second.front() == '0' ? first : time;
}

}  // namespace

void RenovatePanel::Configure(RoomManager& to) {
    // Set before Show(), since OnShow() reads it.
    room = &to;
    roomImage->SetSprite(RoomPictures::PathOf(to.RoomNumber()));
    Show();
}

void RenovatePanel::OnShow() {
    title->SetText(room->Name());
    priceText->SetText(Format("<sprite name=\"Coin\"> {0:n0}", room->RoomUnlock()->RenovationCost()));
    AddItems();
    SetButton();
    SetCloseButton();
    TryShowHand();
    GiveStoryCue("RenovatePopupShown");
}

void RenovatePanel::OnHide() {
    ClearItems();
    closeButton->SetPulsing(false);
    hand.Remove();
}

void RenovatePanel::AddItems() {
    ClearItems();
    for (const auto& [key, cost] : room->RoomUnlock()->RequiredMaterials()) {
        const MaterialItem* material = HardwareManager::Instance()->GetHardwareItem(key);
        // A key that HardwareManager does not know gets no cell.
        if (!material) continue;
        SceneObject& cell = Templates::Make(cellPrefab, hardwareBG.Get());
        cell.name = key;
        // The lock is read only here, so cells that already stand keep their purchase button until
        // they are made again.
        cell.Get<HardwareCell>()->Configure(*material, cost, {this, &RenovatePanel::SetButton}, lockPurchaseHardware);
    }
}

void RenovatePanel::ClearItems() {
    for (SceneObject* cell : hardwareBG->Children()) cell->Destroy();
}

void RenovatePanel::SetButton() {
    // Runs on showing and after each purchase in a cell, so buying the last missing material
    // enables the button at once.
    const bool ready = room->RoomUnlock()->HasMaterials();
    renovateButton->SetInteractable(ready);
    renovateButton->SetPulsing(ready);
    const auto workTime = TimeSpan::FromSeconds(room->RoomUnlock()->UnlockTimeSeconds());
    note->SetText(ready ? Format(Translation::Get("Panels/RenovatePanel/Duration"),
                                 WithoutZeros(Utils::Date::TimeFormat(workTime)))
                        : Translation::Get("Panels/RenovatePanel/Missing"));
}

void RenovatePanel::RenovateButtomPressed() {
    // A second tap while the panel goes must not pay again.
    if (!room || room->RenovateInfo()->CurrentStatus() != RenovateInfo::RenovateStatus::Unlocked) return;
    const RoomUnlock& terms = *room->RoomUnlock();
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    // Coins and materials are both checked before either is spent, so a refusal never leaves the
    // player with half a payment. Too few coins lead to OnCannotAfford() even when materials are
    // missing too.
    if (!purse.CanSpendCoins(terms.RenovationCost())) return OnCannotAfford(ShopItemCost::CostTypes::Coin);
    if (!terms.HasMaterials()) return;
    HardwareManager& materials = *HardwareManager::Instance();
    for (const auto& [key, cost] : terms.RequiredMaterials())
        materials.SpendHardware(materials.GetHardwareItem(key), cost);
    purse.SpendCoins(terms.RenovationCost(), PlayerCurrency::SpendTypes::Renovation, room->Name(), "room");
    GiveStoryCue("RoomRenovateStarted");
    renoStartedDelegate(room->RoomNumber());
    HouseController::Instance()->SetRenovationStartTime(room->RoomNumber());
    Hide();
}

// --- For the introduction

bool RenovatePanel::IsInLesson() const {
    // With an empty `lessonRoom` this holds for every room, even before one is set.
    return lessonRoom.empty() || (room && room->RoomNumber() == lessonRoom);
}

void RenovatePanel::LockClose(bool lockClose) {
    isCloseLocked = lockClose;
    SetCloseButton();
}

void RenovatePanel::SetCloseButton() {
    // Closed off only when the lock is on and this is the lesson's room. Depends on both, so
    // OnShow() and LockClose() each call it.
    closeButton->SetInteractable(!isCloseLocked || !IsInLesson());
}

void RenovatePanel::PulseClose() {
    closeButton->SetPulsing(true);
}

void RenovatePanel::ShowHand(RuredButton& on) {
    showHandTarget = &on;
    TryShowHand();
}

void RenovatePanel::TryShowHand() {
    // The target is kept when it is too early or the wrong room, and OnShow() tries again.
    if (!showHandTarget || !Object().ActiveInHierarchy() || !IsInLesson()) return;
    hand.TapOn(*showHandTarget->Object().Get<Box>());
    // Forgotten once shown, so the hand does not come back each time the panel opens.
    showHandTarget = nullptr;
}

void RenovatePanel::AddRequiredHardwareAmount(const std::string& key, int total) {
    HardwareManager& materials = *HardwareManager::Instance();
    const MaterialItem* material = materials.GetHardwareItem(key);
    // Only fills up: with a total of 5, a player who has 3 gets 2, and one who has 7 gets and
    // loses nothing.
    const int missing = total - materials.GetHardwareCount(material);
    if (missing > 0) materials.AddHardware(material, missing);
}

REGISTER_COMPONENT(RenovatePanel)

}  // namespace game
