#include "game/story/moments/StoryMomentTryUnlockRoom.h"

#include "engine/core/Time.h"
#include "game/app/attention/Occupation.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/house/renovation/RenovatePanel.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool tryUnlockRoomKnown = StoryMoment::Join<StoryMomentTryUnlockRoom>();

namespace {

constexpr std::string_view places[] = {"Waverly Park", "Downtown"};

}  // namespace

void StoryMomentTryUnlockRoom::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    StartTask(LookAtRoom(targetRoom));
    dialogueComponentsEditable = dialogueComponent;
    if (RenovatePanel* panel = PanelManager::Find<RenovatePanel>()) {
        panel->lessonRoom = targetRoom;
        panel->LockClose(true);
        panel->LockHardwarePurchase(true);
    }
    if (const RoomManager* room = HouseController::FindRoom(targetRoom)) room->RenovateInfo()->PulseMainImage(true);
    NameCat();
}

void StoryMomentTryUnlockRoom::NameCat() {
    const RoomManager* home = HouseController::FindRoom(exploringRuredRoom);
    if (!home || dialogueComponentsEditable.empty()) return;
    for (const RuredController* cat : home->RoomKitties()->KittiesInRoom())
        if (!cat->isHeroCat && cat->Attributes())
            return dialogueComponentsEditable.front().AddKeywords({{"[CatName]", cat->Attributes()->Name()}});
}

bool StoryMomentTryUnlockRoom::HasWorkBegun() const {
    const HouseController& house = *HouseController::Instance();
    return house.IsRoomRenovated(targetRoom) || !house.GetRenovationStartTime(targetRoom).IsNever();
}

// --- Can a cat be sent?

std::vector<CatRecord> StoryMomentTryUnlockRoom::Explorers(std::string_view location) {
    const ExplorationManager* trips = ExplorationManager::Instance();
    const LocationManager* known = LocationManager::Instance();
    if (!trips || !known) return {};
    return trips->GetExploringCatsForLocation(known->GetLocationWithName(location));
}

bool StoryMomentTryUnlockRoom::IsReady() {
    constexpr size_t most = 3;
    const auto isFull = [](std::string_view place) { return Explorers(place).size() >= most; };
    const bool canSend =
        !std::ranges::all_of(places, isFull) && !PlayerKitties::Instance()->CatsAvailableForExploration().empty();
    // Who has put all cats into the album would wait for nobody.
    return canSend || !FirstExploringCat();
}

CatRecord StoryMomentTryUnlockRoom::FirstExploringCat() {
    for (const std::string_view place : places)
        if (const std::vector<CatRecord> cats = Explorers(place); !cats.empty()) return cats.front();
    return nullptr;
}

// --- What is said

void StoryMomentTryUnlockRoom::TriggerMoment() {
    speaking.Stop();
    speaking = StartTask(SpeakLater());
}

Task StoryMomentTryUnlockRoom::SpeakLater() {
    co_await RealSeconds(2);
    if (!IsReady()) {
        Say(DialogueCharacters::Dive, waitRequiredDialogue, {this, &StoryMomentTryUnlockRoom::OnWaitDone}, true);
        co_return;
    }
    Say(DialogueCharacters::Dive, dialogueComponentsEditable, {this, &StoryMomentTryUnlockRoom::OnDialogueDone}, true);
    auto* lures = PanelManager::Instance()->GetPanel<LuresPanel>();
    if (lures && forceFreeExploring) lures->forceFreeExploringCost = true;
}

void StoryMomentTryUnlockRoom::OnDialogueDone() {
    PanelManager::Instance()->StartTask(PointAtClose());
    Complete();
}

Task StoryMomentTryUnlockRoom::PointAtClose() {
    co_await NextFrame();
    RenovatePanel* panel = PanelManager::Find<RenovatePanel>();
    if (!panel) co_return;
    // Without it there is nothing to close, and the next room's panel isn't to be closed at once.
    if (!PanelManager::Instance()->IsPanelActive<RenovatePanel>()) co_return;
    panel->PulseClose();
    panel->ShowCloseHand();
}

// The sign over the room has had its paw. The next one shows the way to what is missing.
void StoryMomentTryUnlockRoom::TriggerComplete() {
    speaking.Stop();
    RemoveHands();
    if (RenovatePanel* panel = PanelManager::Find<RenovatePanel>()) panel->LockClose(false);
    StoryMoment::TriggerComplete();
}

void StoryMomentTryUnlockRoom::OnWaitDone() {
    PanelManager::Instance()->HidePanel<RenovatePanel>();
    // It comes again by itself. Whoever followed the paw at once would keep the cat out that he waits for.
    RemoveHands();
    if (const CatRecord cat = FirstExploringCat()) {
        cat->explorationReturn = Time::UtcNow() + TimeSpan::FromSeconds(5);
        PlayerKitties::Instance()->SaveCats();
    }
    StartTask(ShowPanelWhenReady());
}

Task StoryMomentTryUnlockRoom::ShowPanelWhenReady() {
    // Over another screen, the player couldn't close it, and Dive would wait for that one to go before he speaks.
    while (!IsReady() || !Occupation::HandsAreFree()) co_await GameSeconds(0.5f);
    if (!GoesOn()) co_return;
    // Its panel could do nothing any more. He hears of the way to materials all the same.
    if (HasWorkBegun()) co_return StoryMomentTryUnlockRoom::TriggerMoment();
    CVLog::Log("Wait complete, showing.");
    RoomManager* room = HouseController::FindRoom(targetRoom);
    if (RenovatePanel* panel = PanelManager::Find<RenovatePanel>(); panel && room) panel->Configure(*room);
}

}  // namespace game
