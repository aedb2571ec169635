/*
 * Shows one of several faces over a room, depending on the status that Configure() is given. While
 * the room is renovated, OnFrame() refreshes time and price until the wait is over, and Rush()
 * ends it early for gems. Both go through Finish(), which sets the status to Ready before it tells
 * the house and the room. Apart from that, PointAt() leads the introduction's hand and remembers
 * its target, so that the hand can return after the component was disabled.
 */
#include "game/house/renovation/RenovateInfo.h"

#include "engine/animation/Animator.h"
#include "engine/interface/Box.h"
#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "game/app/util/Currency.h"
#include "game/app/util/Date.h"
#include "game/app/util/IconAndText.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomUnlock.h"
#include "game/house/camera/MasterCamera.h"
#include "game/ui/widgets/PlaySound.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

namespace {
constexpr float secondsToReadLevel = 2;
}

void RenovateInfo::Configure(RoomManager& room, RenovateStatus status) {
    currentStatus = status;
    currentRoom = &room;
    lockedInfo->Object().SetActive(false);
    unlockedImage->SetActive(status == RenovateStatus::Unlocked);
    constructionTimer->SetActive(status == RenovateStatus::Renovating);
    if (status == RenovateStatus::Renovating) {
        roomName->SetText(room.Name());
        ShowRushPrice(room.RoomUnlock()->RushGemRequirement());
    }
    if (status == RenovateStatus::Locked)
        lockedInfo->SetText(Utils::IconAndText::UnlocksAtLevel(room.RoomUnlock()->GetUnlockedLevel(), true));
    // Applies what PulseMainImage() was last told, so a new status does not lose it.
    if (Animator* animator = unlockedImage->Get<Animator>()) animator->SetBool("Pulse", pulse);
}

void RenovateInfo::ShowLocked() {
    StartTask(ShowLockedIE(secondsToReadLevel));
}

Task RenovateInfo::ShowLockedIE(float time) {
    SceneObject& info = lockedInfo->Object();
    // The text itself serves as the lock: a second call while it is seen ends here, and the first
    // one still hides it on time.
    if (info.ActiveSelf()) co_return;
    PlaySound("Sounds/ButtonClick");
    info.SetActive(true);
    co_await RealSeconds(time);
    info.SetActive(false);
}

// --- While the room is renovated

void RenovateInfo::OnFrame() {
    if (currentStatus != RenovateStatus::Renovating) return;
    // Furnishing puts off the end too: a wait that runs out meanwhile is finished in the first
    // frame after it.
    if (MasterCamera::ShowsFurnishing()) return;

    KeptWait& work = HouseController::Instance()->Renovation(currentRoom->RoomNumber());
    const TimeSpan remaining = work.Left();
    if (work.IsOver()) return Finish();
    ShowRushPrice(Utils::Currency::CalculateGemCost(static_cast<float>(remaining.TotalHours())));
    progressTime->SetText(Utils::Date::TimeFormat(remaining));
    // The slider runs backwards: at a progress of 0.25 it stands at 0.75.
    progressSlider->SetValue(1 - work.Progress());
}

void RenovateInfo::ShowRushPrice(int gems) {
    // Stored with the room, because Rush() charges this number. So the player pays the price that
    // he last saw.
    currentRoom->RoomUnlock()->SetRushGemRequirement(gems);
    gemCostText->SetText(std::to_string(gems));
}

void RenovateInfo::Rush() {
    // Finish() leaves this status, so a second tap costs nothing.
    if (currentStatus != RenovateStatus::Renovating) return;
    if (!PlayerCurrency::Instance()->SpendGems(currentRoom->RoomUnlock()->RushGemRequirement(), "", "rushRenovation"))
        return OnCannotAfford(ShopItemCost::CostTypes::Gem);
    // The finger that pressed the button is not to open the room behind it.
    if (MasterCamera* camera = MasterCamera::Instance()) camera->ResetGestures();
    Finish();
}

void RenovateInfo::Finish() {
    // Comes first, so that neither OnFrame() nor Rush() can end the same renovation again.
    currentStatus = RenovateStatus::Ready;
    HouseController::Instance()->SetRenovatedRoom(currentRoom->RoomNumber());
    currentRoom->CheckRenovatedStatus();
}

// --- Attention

void RenovateInfo::PulseRush(bool to) {
    rushButton->SetPulsing(to);
    PointAt(to ? &rushButton->Object() : nullptr);
}

void RenovateInfo::PulseMainImage(bool to) {
    pulse = to;
    PointAt(unlockedImage.Get());
    if (Animator* animator = unlockedImage->Get<Animator>()) animator->SetBool("Pulse", pulse);
}

// Waiting costs nothing: whoever may hurry the work may also play meanwhile.
void RenovateInfo::PointAt(SceneObject* part) {
    // Remembered along with the hand, as OnEnabled() points there again and CallsPlayer() compares
    // it with the image.
    pointedAt = part;
    if (!part) return hand.Remove();
    shownHand = hand.TapOn(*part->Get<Box>(), part == unlockedImage.Get());
}

void RenovateInfo::OnEnabled() {
    // A target that has been switched off meanwhile, as by another status, gets no hand.
    if (pointedAt && pointedAt->ActiveInHierarchy()) PointAt(pointedAt.Get());
}

void RenovateInfo::OnDisabled() {
    // Nobody takes it away later: what waits for that ends here.
    if (lockedInfo) lockedInfo->Object().SetActive(false);
    // Asked before the hand is removed below. If it was already gone, its target is forgotten; if
    // it was still there, the target is kept for OnEnabled().
    if (!shownHand) pointedAt = nullptr;
    hand.Remove();
}

REGISTER_COMPONENT(RenovateInfo)

}  // namespace game
