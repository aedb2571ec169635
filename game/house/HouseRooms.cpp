/*
 * Answers which rooms the house has and how far each one is, from the scene's RoomManager objects,
 * from values stored under each room's id, and from the levels of player and cats. Lookups go
 * through GetRoom, which fills the shared list of rooms on first use. AddRenovatedRoom writes the
 * lasting flag and then the list in memory, and ListRenovatedRooms builds that list from the
 * flags.
 */
#include "game/house/HouseRooms.h"

#include "game/app/analytics/CVAnalytics.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomUnlock.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

using namespace engine;

HouseRooms::HouseRooms()
    : renovatedRoomsDict("HouseController_RenovatedRooms_", false),
      renovateStartPlayerAgeDict("HouseController_RenovationStartPlayerAge_", 0),
      renovateStartPlayerSessionsDict("HouseController_RenovationStartPlayerSessions_", 0) {}

std::vector<RoomManager*> HouseRooms::AllRooms() const {
    // An empty list means that the rooms were not collected yet, so nothing is kept from a call
    // that comes before the scene has them.
    if (allRooms.empty() && roomTransform)
        for (RoomManager* room : roomTransform->GetAllInChildren<RoomManager>()) allRooms.push_back(room);
    return Present(allRooms);
}

RoomManager* HouseRooms::GetRoom(std::string_view id) const {
    if (id.empty()) return nullptr;
    if (allRooms.empty()) AllRooms();
    // Goes over the kept references themselves, as AllRooms would build a new vector for each
    // question.
    for (const Ref<RoomManager>& room : allRooms)  // each frame asks many times
        if (room && room->RoomNumber() == id) return room.Get();
    return nullptr;
}

RoomManager* HouseRooms::RoomNearest(const Vector3& place) const {
    const std::vector<RoomManager*> rooms = AllRooms();
    const auto distance = [&](const RoomManager* room) { return room->GetBounds(false).DistanceTo(place); };
    const auto nearest = std::ranges::min_element(rooms, {}, distance);
    return nearest == rooms.end() ? nullptr : *nearest;
}

// --- Those that are done

bool HouseRooms::GetRenovatedRoom(const std::string& id) const {
    return !id.empty() && renovatedRoomsDict[id];
}

bool HouseRooms::IsRoomRenovated(const std::string& id) const {
    return GetRoom(id) && GetRenovatedRoom(id);
}

std::vector<std::string> HouseRooms::RenovatedRoomIds() const {
    std::vector<std::string> ids;
    for (const RoomManager* room : RoomsRenovated()) ids.push_back(room->RoomNumber());
    return ids;
}

void HouseRooms::ListRenovatedRooms() {
    // Rooms that are listed already are skipped further down, so this may run again without
    // doubling them.
    for (RoomManager* room : AllRooms())
        if (GetRenovatedRoom(room->RoomNumber())) ListAsRenovated(*room);
}

void HouseRooms::ListAsRenovated(RoomManager& room) {
    if (!HasRenovated(room)) roomsRenovated.push_back(&room);
}

void HouseRooms::AddRenovatedRoom(RoomManager& room) {
    const std::string& id = room.RoomNumber();
    {
        // The braces end this object's life right after the flag is written, so the report below
        // runs outside of it.
        const ByItself clockDoesIt;
        renovatedRoomsDict[id] = true;
    }
    // Both ages are differences: open since day 3 and done on day 10 gives 7. Without a stored
    // start, 0 is taken and the whole time played is reported.
    CVAnalytics::ReportRuredEvent(
        "room_renovated",
        {{"room_age_days", CVAnalytics::DaysPlayed() - renovateStartPlayerAgeDict[id].Value()},
         {"room_age_sessions", CVAnalytics::SessionCount() - renovateStartPlayerSessionsDict[id].Value()}});
    ListAsRenovated(room);
}

// --- Those that are not

bool HouseRooms::IsRoomLocked(const std::string& id) const {
    // An empty id counts as not locked, while an unknown one counts as locked.
    if (id.empty()) return false;
    const RoomManager* room = GetRoom(id);
    if (!room) return true;
    // A renovation that was paid for goes on, whatever becomes of the cats whose levels had opened the room.
    if (!GetRenovationStartTime(id).IsNever() || room->CanUnlockRoomWithCatLevels()) return false;
    if (PlayerLevel::InstanceIsNull()) return true;
    PlayerLevel& player = *PlayerLevel::Instance();
    // Relies on levels in rising order, since the first one above the player's ends the search. At
    // level 5, a room opened by level 7 is found locked as soon as level 6 comes up.
    for (const LevelData& level : player.AllLevelData()) {
        if (level.level > player.Level()) return true;
        if (level.roomUnlock == id) return false;
    }
    return true;
}

std::vector<RoomManager*> HouseRooms::AllUnlockedRooms() const {
    std::vector<RoomManager*> rooms = AllRooms();
    std::erase_if(rooms, [this](const RoomManager* room) { return IsRoomLocked(room->RoomNumber()); });
    return rooms;
}

DateTime HouseRooms::GetRenovationStartTime(const std::string& id) const {
    // An empty id must not reach Renovation, which would make and keep an entry for it.
    return id.empty() ? DateTime::Max() : Renovation(id).Began();
}

KeptWait& HouseRooms::Renovation(const std::string& id) const {
    // The length is looked up when it is asked for, not here, and is 0 without a room or its
    // unlock data. The id is copied, so the function can outlive this call.
    const auto length = [this, id] {
        const RoomManager* room = GetRoom(id);
        return TimeSpan::FromSeconds(room && room->RoomUnlock() ? room->RoomUnlock()->UnlockTimeSeconds() : 0);
    };
    // Only the first call for an id makes the entry. Later ones get the same object, and
    // references to it stay valid while the map grows.
    return renovateStartTimeDict.try_emplace(id, "HouseController_RenovationStart_" + id, length).first->second;
}

void HouseRooms::SetRenovationStartTime(const std::string& id) {
    if (id.empty()) return;
    Renovation(id).Begin();
    if (RoomManager* room = GetRoom(id)) room->CheckRenovatedStatus();
}

// --- What is seen of that

void HouseRooms::ConfigureRoomStatuses() {
    for (RoomManager* room : AllRooms()) room->CheckRenovatedStatus();
}

void HouseRooms::OpenRoomsToCats() {
    for (RoomManager* room : AllRooms()) {
        const bool locked = room->RenovateInfo()->CurrentStatus() == RenovateInfo::RenovateStatus::Locked;
        if (locked && room->CanUnlockRoomWithCatLevels()) room->CheckRenovatedStatus();
    }
}

}  // namespace game
