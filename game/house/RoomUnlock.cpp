#include "game/house/RoomUnlock.h"

#include "game/app/util/Currency.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

void RoomUnlock::SetRoom(RoomManager& to) {
    room = &to;
    rushGemRequirement = Utils::Currency::CalculateGemCost(static_cast<float>(unlockTimeSeconds) / 3600);
}

void RoomUnlock::Unlock() {
    if (HouseController* house = HouseController::Instance()) house->ConfigureRoomStatuses();
}

void RoomUnlock::Renovate() {
    HouseController* house = HouseController::Instance();
    if (house && room) house->SetRenovatedRoom(room->RoomNumber());
}

void RoomUnlock::SetDebris(bool shown) {
    for (SceneObject* piece : Present(roomDebris)) piece->SetActive(shown);
}

REGISTER_COMPONENT(RoomUnlock)

}  // namespace game
