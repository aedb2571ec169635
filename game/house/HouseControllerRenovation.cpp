// How rooms become a part of the house: what is stored about it, and what happens when a renovation is done.

#include <sstream>

#include "engine/content/Templates.h"
#include "engine/core/Time.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/StoryCue.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomSelectionOverlay.h"
#include "game/house/RoomUnlock.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

using namespace engine;

namespace {
// Waited only if there is dust to show.
constexpr float secondsOfDust = 5;

// Joined while the program starts, as the value is initialised. The second function uses the house
// without a check, and so relies on the first having just said yes.
const bool roomsCome = Arrivals::Join(
    Arrival::Room, {.waits = [] { return HouseController::Instance() && HouseController::Instance()->HasNewRooms(); },
                    .come = [] { HouseController::Instance()->CelebrateNewRooms(); }});
}  // namespace

bool HouseController::IsRoomLocked(const std::string& id) const {
    // No id at all counts as open, but an id that the house does not know counts as locked.
    if (id.empty()) return false;
    const RoomManager* room = GetRoom(id);
    if (!room) return true;
    // A renovation that was paid for goes on, whatever becomes of the cats whose levels had opened the room.
    if (!GetRenovationStartTime(id).IsNever() || room->CanUnlockRoomWithCatLevels()) return false;
    if (PlayerLevel::InstanceIsNull()) return true;
    PlayerLevel& player = *PlayerLevel::Instance();
    // Relies on levels in rising order. For a player of level 5, a room named at level 3 is found
    // and open; one named at level 7 is locked, because the search stops at level 6. A room that
    // no level names stays locked as well.
    for (const LevelData& level : player.AllLevelData()) {
        if (level.level > player.Level()) return true;
        if (level.roomUnlock == id) return false;
    }
    return true;
}

std::vector<RoomManager*> HouseController::AllUnlockedRooms() const {
    // A list of its own, so that taking out the locked rooms does not touch that of the house.
    std::vector<RoomManager*> rooms = AllRooms();
    std::erase_if(rooms, [this](const RoomManager* room) { return IsRoomLocked(room->RoomNumber()); });
    return rooms;
}

bool HouseController::GetRenovatedRoom(const std::string& id) const {
    return !id.empty() && renovatedRoomsDict[id];
}

// The stored mark alone is not enough: for an id without a room in the house it counts for
// nothing.
bool HouseController::IsRoomRenovated(const std::string& id) const {
    return GetRoom(id) && GetRenovatedRoom(id);
}

DateTime HouseController::GetRenovationStartTime(const std::string& id) const {
    // An empty id gets the latest date there is, and no wait is made for it.
    return id.empty() ? DateTime::Max() : Renovation(id).Began();
}

// Makes the wait for a room when it is first asked for, and gives the same one from then on. The
// length is a function that looks the room up when called, so it holds the id by value; a missing
// room, or one without RoomUnlock, takes no time. The wait of a room "R02" is kept under
// "HouseController_RenovationStart_R02".
KeptWait& HouseController::Renovation(const std::string& id) const {
    const auto length = [this, id] {
        const RoomManager* room = GetRoom(id);
        return TimeSpan::FromSeconds(room && room->RoomUnlock() ? room->RoomUnlock()->UnlockTimeSeconds() : 0);
    };
    return renovateStartTimeDict.try_emplace(id, "HouseController_RenovationStart_" + id, length).first->second;
}

void HouseController::SetRenovationStartTime(const std::string& id) {
    if (id.empty()) return;
    // The wait has to begin before the room checks its status, or the room would not notice it.
    Renovation(id).Begin();
    if (RoomManager* room = GetRoom(id)) room->CheckRenovatedStatus();
}

void HouseController::ConfigureRoomStatuses() {
    for (RoomManager* room : AllRooms()) room->CheckRenovatedStatus();
}

void HouseController::OpenRoomsToCats() {
    for (RoomManager* room : AllRooms()) {
        // Runs whenever the cats are saved, so it leaves alone the rooms that are past being
        // locked.
        const bool locked = room->RenovateInfo()->CurrentStatus() == RenovateInfo::RenovateStatus::Locked;
        if (locked && room->CanUnlockRoomWithCatLevels()) room->CheckRenovatedStatus();
    }
}

void HouseController::ListAsRenovated(RoomManager& room) {
    // Keeps a room from being listed twice.
    if (!room.IsRenovated()) roomsRenovated.push_back(&room);
}

void HouseController::SetRenovatedRoom(const std::string& id) {
    if (!id.empty()) StartTask(SetRenovatedRoomIE(id, secondsOfDust));
}

void HouseController::NoteAsRenovated(const std::string& id) {
    // Has a name so that it lives to the end of the method and covers both entries.
    const ByItself clockDoesIt;
    // Has to come before the next line, which would make every room look as if it had been
    // renovated before. A repeated renovation is thus not told of again.
    if (!renovatedRoomsDict[id]) untoldRoomsDict[id] = true;
    renovatedRoomsDict[id] = true;
}

// Takes the id by value, because the task can outlive the string of its caller.
Task HouseController::SetRenovatedRoomIE(std::string id, float delay) {
    RoomManager* room = GetRoom(id);
    if (!room) co_return;
    // Noted before the dust, so that the room is kept if the game ends during the wait.
    // TellOfRenovatedRooms can then make up for the telling.
    NoteAsRenovated(id);
    // Both ages run from the start of the renovation: begun on day 9 and done on day 12, it gives
    // 3 days.
    CVAnalytics::ReportRuredEvent(
        "room_renovated",
        {{"room_age_days", CVAnalytics::DaysPlayed() - renovateStartPlayerAgeDict[id].Value()},
         {"room_age_sessions", CVAnalytics::SessionCount() - renovateStartPlayerSessionsDict[id].Value()}});
    ListAsRenovated(*room);
    co_await TellOfRenovation(*room, delay);
}

void HouseController::TellOfRenovatedRooms() {
    for (RoomManager* room : RoomsRenovated())
        if (untoldRoomsDict[room->RoomNumber()]) StartTask(TellOfRenovation(*room, secondsOfDust));
}

Task HouseController::TellOfRenovation(RoomManager& room, float delay) {
    const std::string& id = room.RoomNumber();
    SceneObject* dust = ShowRoomRenovationAnimation(room);
    if (dust) co_await RealSeconds(delay);
    // Ends the Ready status that ShowRoomRenovationAnimation gave the room for the time of the
    // dust.
    room.CheckRenovatedStatus();
    // The mark is cleared before the event is raised, so that a second task for the same room, or
    // a listener that asks again, does not raise it twice.
    if (untoldRoomsDict[id]) {
        untoldRoomsDict[id] = false;
        onRoomRenovated(id);
    }
    if (id != LivingRoomR01Identifier) room.ShowRevealPopup(true);
    GiveStoryCue("RoomRenovated");
    if (dust) dust->Destroy();
}

void HouseController::AddNewRoom(const RoomManager& room) {
    // Ids are kept in one string with a space after each, as in "R02 R03 ", and CelebrateNewRooms
    // splits them there. An id must therefore hold no space.
    newRooms = newRooms.Value() + room.RoomNumber() + " ";
}

void HouseController::CelebrateNewRooms() {
    std::istringstream ids(newRooms.Value());
    // Emptied before the celebrations, so that a room added during one of them is kept for the
    // next time.
    newRooms = "";
    for (std::string id; ids >> id;)
        if (RoomManager* room = GetRoom(id)) room->Celebrate();
}

SceneObject* HouseController::ShowRoomRenovationAnimation(RoomManager& room) {
    room.RoomSelectionOverlay()->Hide();
    room.RenovateInfo()->Configure(room, RenovateInfo::RenovateStatus::Ready);
    if (room.RoomInfoPanel()) room.RoomInfoPanel()->HideUntilEntered();
    // Null tells TellOfRenovation not to wait. The sound is left out then, too.
    if (roomRenovationParticles.empty()) return nullptr;
    SceneObject& dust = Templates::Make(roomRenovationParticles, &room.Object());
    dust.SetPosition(room.Centre() + Vector3(0, 3, 0));
    // A new player finds the living room done, and hears nobody at work.
    if (room.RoomNumber() != LivingRoomR01Identifier) CVAudioManager::Play("Room Renovation", "Sounds");
    return &dust;
}

void HouseController::RenovateAllUnlockedRooms() {
    for (RoomManager* room : AllUnlockedRooms())
        if (!room->IsRenovated()) SetRenovatedRoom(room->RoomNumber());
}

}  // namespace game
