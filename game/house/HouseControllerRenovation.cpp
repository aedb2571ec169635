// How rooms become a part of the house: what is stored about it, and what happens when a renovation is done.

#include "engine/core/Time.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomUnlock.h"

namespace game {

using namespace engine;

namespace {
constexpr float secondsOfDust = 5;
}

bool HouseController::IsRoomLocked(const std::string& id) const {
    return !id.empty() && !GetRoom(id);
}

std::vector<RoomManager*> HouseController::AllUnlockedRooms() const {
    std::vector<RoomManager*> rooms = AllRooms();
    std::erase_if(rooms, [this](const RoomManager* room) { return IsRoomLocked(room->RoomNumber()); });
    return rooms;
}

bool HouseController::GetRenovatedRoom(const std::string& id) const {
    return !id.empty() && renovatedRoomsDict[id];
}

bool HouseController::IsRoomRenovated(const std::string& id) const {
    return GetRoom(id) && GetRenovatedRoom(id);
}

DateTime HouseController::GetRenovationStartTime(const std::string& id) const {
    return id.empty() ? DateTime::Max() : renovateStartTimeDict[id].Value();
}

void HouseController::SetRenovationStartTime(const std::string& id) {
    if (id.empty()) return;
    renovateStartTimeDict[id] = Time::Now();
    if (RoomManager* room = GetRoom(id)) room->CheckRenovatedStatus();
}

void HouseController::ConfigureRoomStatuses() {
    for (RoomManager* room : AllRooms()) room->CheckRenovatedStatus();
}

void HouseController::ListAsRenovated(RoomManager& room) {
    if (!room.IsRenovated()) roomsRenovated.push_back(&room);
}

void HouseController::SetRenovatedRoom(const std::string& id) {
    if (!id.empty()) StartTask(SetRenovatedRoomIE(id, secondsOfDust));
}

Task HouseController::SetRenovatedRoomIE(std::string id, float delay) {
    RoomManager* room = GetRoom(id);
    if (!room) co_return;
    const bool isNew = !renovatedRoomsDict[id];
    renovatedRoomsDict[id] = true;
    ListAsRenovated(*room);
    co_await RealSeconds(delay);
    room->CheckRenovatedStatus();
    if (isNew) onRoomRenovated(id);
}

void HouseController::RenovateAllUnlockedRooms() {
    for (RoomManager* room : AllUnlockedRooms())
        if (!room->IsRenovated()) SetRenovatedRoom(room->RoomNumber());
}

}  // namespace game
