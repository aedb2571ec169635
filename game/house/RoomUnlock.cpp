/*
 * Checks a room's renovation against the player's level, coins and materials, and passes the
 * outcome to the house. SetRoom has to come before GetUnlockedLevel, which reads the room without
 * a check. CanUpgrade only asks and Renovate only reports, so neither takes any payment;
 * UpgradeShed does spend coins.
 */
#include "game/house/RoomUnlock.h"

#include "engine/core/Present.h"
#include "game/app/util/Currency.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

void RoomUnlock::SetRoom(RoomManager& to) {
    room = &to;
    // The cast keeps parts of an hour: 5400 seconds count as 1.5, where whole numbers would give
    // 1.
    rushGemRequirement = Utils::Currency::CalculateGemCost(static_cast<float>(unlockTimeSeconds) / 3600);
}

int RoomUnlock::GetUnlockedLevel() const {
    PlayerLevel* levels = PlayerLevel::Instance();
    if (!levels) return 0;
    // The first level in the list that names this room wins; levels that open no room are passed
    // over.
    for (const LevelData& level : levels->AllLevelData())
        if (!level.roomUnlock.empty() && level.roomUnlock == room->RoomNumber()) return level.level;
    return 0;
}

bool RoomUnlock::HasMaterials() const {
    HardwareManager* materials = HardwareManager::Instance();
    return std::all_of(requiredMaterials.begin(), requiredMaterials.end(), [&](const auto& required) {
        const auto& [material, cost] = required;
        // Without a manager each required material counts as lacking, yet an empty list still
        // passes.
        return materials && materials->CanRemoveHardware(materials->GetHardwareItem(material), cost);
    });
}

bool RoomUnlock::CanUpgrade() const {
    return PlayerCurrency::Instance()->CanSpendCoins(renovationCost) && HasMaterials();
}

void RoomUnlock::UpgradeShed() {
    if (IsShedUpgradeAvailable())
        PlayerCurrency::Instance()->SpendCoins(shedUpgrade, PlayerCurrency::SpendTypes::ShedUpgrade);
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
