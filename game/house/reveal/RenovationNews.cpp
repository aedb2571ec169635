/*
 * Carries a finished room from the builders to the player, on flags and a list that are stored as
 * preferences. Note marks the room as untold and unvisited. Tell starts Reveal as a task of the
 * house, which lets the dust settle, clears the untold flag and hangs the ribbon. NoteVisit clears
 * the other flag and strikes the room from the list that CelebrateLater fills and Celebrate
 * empties. TellRest picks up from the flags whatever was left half done.
 */
#include "game/house/reveal/RenovationNews.h"

#include <sstream>

#include "engine/content/Templates.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/StoryCue.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomSelectionOverlay.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/house/renovation/RoomPictures.h"
#include "game/house/reveal/RevealPanel.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/start/SceneTransitionCanvas.h"

namespace game {

using namespace engine;

namespace {

constexpr float secondsOfDust = 5;

// Joins before there is any house, so both functions look for the house when they are called. The
// second doesn't test for it and counts on the first having said yes.
const bool roomsCome = Arrivals::Join(
    Arrival::Room,
    {.waits = [] { return HouseController::Instance() && HouseController::Instance()->News().IsCelebrationDue(); },
     .come = [] { HouseController::Instance()->News().Celebrate(); }});

// While the player looks at something else, the camera goes to the room that the last level has opened.
void ShowNewestRoom() {
    MasterCamera* camera = MasterCamera::Instance();
    if (!camera || camera->ShowsHouse() || PlayerLevel::InstanceIsNull()) return;
    const RoomManager* newest = HouseController::FindRoom(PlayerLevel::Instance()->GetUnlockedRoom());
    if (!newest) return;
    camera->ReturnToPan();
    camera->SetPassiveCamPosition(*newest);
}

}  // namespace

RenovationNews::RenovationNews(HouseController& house)
    : house(house),
      untoldRooms("HouseController_UntoldRooms_", false),
      unvisitedRooms("HouseController_UnvisitedRooms_", false) {}

void RenovationNews::Note(const RoomManager& room) {
    const ByItself clockDoesIt;
    const std::string& id = room.RoomNumber();
    untoldRooms[id] = true;
    unvisitedRooms[id] = true;
}

void RenovationNews::Tell(RoomManager& room) {
    house.StartTask(Reveal(room));
}

void RenovationNews::TellRest() {
    // An untold room goes through the whole of Reveal, which hangs the ribbon itself. One that was
    // told but not visited gets its ribbon at once, without dust.
    for (RoomManager* room : house.RoomsRenovated()) {
        if (untoldRooms[room->RoomNumber()])
            Tell(*room);
        else if (HasRibbon(*room))
            room->ShowRevealPopup(false);
    }
}

// A new player finds the living room done.
bool RenovationNews::HasRibbon(const RoomManager& room) {
    const std::string& id = room.RoomNumber();
    return id != HouseController::LivingRoomR01Identifier && unvisitedRooms[id];
}

void RenovationNews::NoteVisit(const RoomManager& room) {
    const std::string& id = room.RoomNumber();
    if (!unvisitedRooms[id]) return;
    unvisitedRooms[id] = false;
    std::string others = newRooms;
    // Every id is followed by one space, and that goes with it: taking R02 out of "R02 FY01 "
    // erases four characters and leaves "FY01 ".
    if (const size_t place = others.find(id + " "); place != others.npos) newRooms = others.erase(place, id.size() + 1);
}

// The room is used again after each wait, so it has to outlive the task.
Task RenovationNews::Reveal(RoomManager& room) {
    const std::string& id = room.RoomNumber();
    HideSigns(room);
    // Whoever comes home sees the dust, and hears it then.
    co_await Until([] { return !SceneTransitionCanvas::Covers(); });
    SceneObject* dust = ShowRoomRenovationAnimation(room);
    if (dust) co_await RealSeconds(secondsOfDust);
    room.CheckRenovatedStatus();
    if (untoldRooms[id]) {
        // Cleared after the dust and not before, so that a game which ends meanwhile tells it
        // again. It is also cleared before the listeners are called: they find the room told, and
        // a second Reveal doesn't call them again.
        untoldRooms[id] = false;
        house.onRoomRenovated(id);
    }
    // Asked this late because the player may have entered the room during the dust. Then it needs
    // no ribbon.
    if (HasRibbon(room)) {
        RoomPictures::Prepare(id);
        room.ShowRevealPopup(true);
    }
    GiveStoryCue("RoomRenovated");
    if (dust) dust->Destroy();
}

void RenovationNews::HideSigns(RoomManager& room) {
    room.RoomSelectionOverlay()->Hide();
    room.RenovateInfo()->Configure(room, RenovateInfo::RenovateStatus::Ready);
    if (room.RoomInfoPanel() && unvisitedRooms[room.RoomNumber()]) room.RoomInfoPanel()->HideUntilEntered();
}

// Null if the house has no particles; Reveal then goes on without waiting. Otherwise the caller
// has to destroy what it gets.
SceneObject* RenovationNews::ShowRoomRenovationAnimation(RoomManager& room) {
    if (house.RoomRenovationParticles().empty()) return nullptr;
    SceneObject& dust = Templates::Make(house.RoomRenovationParticles(), &room.Object());
    dust.SetPosition(room.Centre() + Vector3(0, 3, 0));
    // A new player finds the living room done, and hears nobody at work.
    if (room.RoomNumber() != HouseController::LivingRoomR01Identifier)
        CVAudioManager::Play("Room Renovation", "Sounds");
    return &dust;
}

void RenovationNews::CelebrateLater(const RoomManager& room) {
    newRooms = newRooms.Value() + room.RoomNumber() + " ";
}

void RenovationNews::Celebrate() {
    std::istringstream ids(newRooms.Value());
    // The stream has its own copy by now. Emptying the list before any panel opens keeps rooms
    // that are added meanwhile for the next celebration.
    newRooms = "";
    for (std::string id; ids >> id;) {
        // An id that the house doesn't know is dropped for good, since the list is empty already.
        if (!house.GetRoom(id)) continue;
        if (auto* panel = PanelManager::Instance()->GetPanel<RevealPanel>()) panel->ShowForRoom(id);
        ShowNewestRoom();
    }
}

}  // namespace game
