/*
 * Shows counts for the room above it in the scene and turns its two buttons into events that
 * others answer. The room is found on creation, and Reveal and UpdateTreatCount do nothing before
 * that. The hat button raises its event at once, while the treat button first moves the camera and
 * waits.
 */
#include "game/house/RoomInfoPanel.h"

#include "engine/interface/Canvas.h"
#include "engine/interface/Label.h"
#include "game/app/attention/Occupation.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/HatManager.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/EnterForDeed.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

namespace {
constexpr float secondsToZoomIn = 0.5f;
}

void RoomInfoPanel::OnCreated() {
    room = Object().GetInParents<RoomManager>(true);
}

void RoomInfoPanel::OnEnabled() {
    const RoomKitties& kitties = *room->RoomKitties();
    kittieCount->SetText(Format("{0} / {1}", room->GetTotalKittiesFromRoom(), kitties.Places()));
}

int RoomInfoPanel::CheckForBuffs() const {
    int count = 0;
    // Cats without attributes are left out of the count.
    for (const RuredController* cat : room->RoomKitties()->KittiesInRoom())
        if (cat->Attributes() && !cat->Attributes()->HasTreat()) ++count;
    return count;
}

int RoomInfoPanel::UpdateTreatCount() {
    if (!room) return 0;  // never shown yet: it counts when it is
    const int count = CheckForBuffs();
    // The number picks the text: 1 takes "TreatCountSingular", while 0 and 2 or more take
    // "TreatCountPlural".
    const std::string text =
        Translation::Get("Panels/RoomInfoPanel/TreatCount{0}", {count == 1 ? "Singular" : "Plural"});
    catsToTreat->SetText(Format(text, count));
    return count;
}

bool RoomInfoPanel::CheckForAvailableHats() const {
    HatManager* hats = HatManager::Instance();
    return hats && room->GetTotalKittiesFromRoom() > 0 && !hats->AllOwnedHats().empty();
}

void RoomInfoPanel::Show(bool may) {
    // It takes two calls in a row with true to show the panel, but a single false hides it at
    // once.
    const bool couldShow = std::exchange(mayShow, may);
    Object().SetActive(may && couldShow);
}

void RoomInfoPanel::HideUntilEntered() {
    // Only the canvases are switched off, so Show can go on switching the object without bringing
    // them back.
    for (Canvas* canvas : Object().GetAllInChildren<Canvas>(true)) canvas->SetEnabled(false);
}

void RoomInfoPanel::RoomEntered() {
    for (Canvas* canvas : Object().GetAllInChildren<Canvas>(true)) canvas->SetEnabled(true);
}

void RoomInfoPanel::Reveal(bool reveal) {
    if (!room) return;  // never shown yet
    for (SceneObject* sign : Object().Children()) sign->SetActive(reveal);
    if (!reveal) return;
    treatButton->SetInteractable(UpdateTreatCount() > 0);
    randomHatsButton->SetInteractable(!room->RoomKitties()->KittiesInRoom().empty() && CheckForAvailableHats());
}

void RoomInfoPanel::OnRandomiseHats() {
    EnterForDeed(room.Get());
    (*onRandomHats)(*room);
}

void RoomInfoPanel::EnterRoom() {
    // This panel goes as soon as the camera moves, so the house does the waiting.
    HouseController::Instance()->StartTask(EnterRoomIE(room, secondsToZoomIn));
}

// Static, and with its own reference to the room, so nothing of the panel is used after the wait.
Task RoomInfoPanel::EnterRoomIE(Ref<RoomManager> room, float delay) {
    std::vector<Doing> before = Occupation::All();
    EnterForDeed(room.Get());
    co_await RealSeconds(delay);
    // A lesson may have waited for this visit. And a quick player may have begun something else on the way, or gone on
    // to another place.
    std::vector<Doing> now = Occupation::All();
    // The test for inclusion needs both lists sorted. With A and B before, A alone now is fine,
    // but A and C means that something new has begun.
    std::ranges::sort(before);
    std::ranges::sort(now);
    const bool hasOtherPlans = !std::ranges::includes(before, now) || MasterCamera::ShowsHouse();
    // The room is checked again because it may have gone during the wait.
    if (room && !hasOtherPlans) (*onTreatAll)(*room);
}

REGISTER_COMPONENT(RoomInfoPanel)

}  // namespace game
