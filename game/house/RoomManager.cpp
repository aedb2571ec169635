#include "game/house/RoomManager.h"

#include "engine/core/Random.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomUnlock.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

namespace {
constexpr float marginOfRandomPlaces = 2;
constexpr float height = 3;
constexpr float wallWidth = 0.3f;
}  // namespace

void RoomManager::OnCreated() {
    roomFurniture = Object().Get<game::RoomFurniture>();
    roomKitties = Object().Get<game::RoomKitties>();
    roomUnlock = Object().Get<game::RoomUnlock>();
    roomFurniture->SetUpRoom(*this);
    roomKitties->SetRoom(*this);
    roomUnlock->SetRoom(*this);
    ShowGrid(false);
}

void RoomManager::OnFirstFrame() {
    additionalNumberOfCats = std::make_unique<ObservablePrefInt>("RoomManager_AdditionalNumberOfCats_" + roomNumber, 0);
    roomKitties->SetAdditionalNumberOfCats(*additionalNumberOfCats);
}

void RoomManager::OnFrame() {}

std::string RoomManager::Name() const {
    return Translation::Get("Rooms/{0}/Name", {roomNumber});
}

// --- Where it lies

Vector3 RoomManager::Centre() const {
    return Object().Position() - Vector3(roomSize.x, 0, roomSize.y) / 2.f;
}

Bounds RoomManager::GetBounds(bool subtractWallWidth) const {
    const float narrower = subtractWallWidth ? wallWidth : 0;
    const Vector3 half(roomSize.x / 2 - narrower, height / 2, roomSize.y / 2 - narrower);
    return {.low = Centre() - half, .high = Centre() + half};
}

Vector3 RoomManager::GetRandomLocation() const {
    constexpr float margin = marginOfRandomPlaces;
    return Object().Position() - Vector3(margin + Random::Between(0.f, roomSize.x - 2 * margin), 0,
                                         margin + Random::Between(0.f, roomSize.y - 2 * margin));
}

float RoomManager::GroundHeight(bool addZFlightOffset) const {
    return (groundMesh ? groundMesh->Position().y : Object().Position().y) + (addZFlightOffset ? 0.01f : 0);
}

void RoomManager::ShowGrid(bool show) {
    if (grid) grid->SetActive(show);
}

// --- Furniture

std::vector<FurnitureItem*> RoomManager::GetLoadedFurniture() const {
    return roomFurniture->LoadedItems();
}

FurnitureItem* RoomManager::GetFurnitureWithId(std::string_view furnitureId) const {
    if (furnitureId.empty()) return nullptr;
    for (FurnitureItem* item : GetLoadedFurniture())
        if (item->ItemId() == furnitureId) return item;
    return nullptr;
}

FurnitureItem* RoomManager::GetRandomUnusedProp(std::string_view ignoreItemId) const {
    std::vector<FurnitureItem*> items = GetLoadedFurniture();
    std::erase_if(items, [&](const FurnitureItem* item) {
        return !item->IsAvailable() || (!ignoreItemId.empty() && item->ItemId() == ignoreItemId);
    });
    return items.empty() ? nullptr : Random::Pick(items);
}

// --- Cats

int RoomManager::GetTotalKittiesFromRoom() const {
    return static_cast<int>(roomKitties->KittiesInRoom().size());
}

bool RoomManager::IsFullRoom() const {
    return GetTotalKittiesFromRoom() >= roomKitties->TotalNumberOfCats() + roomKitties->AdditionalNumberOfCats();
}

std::string RoomManager::RoomCountDescription() const {
    return Format("[{0}] current: {1} default: {2} added: {3}",
                  {roomNumber, GetTotalKittiesFromRoom(), roomKitties->TotalNumberOfCats(),
                   roomKitties->AdditionalNumberOfCats()});
}

// --- Renovation

bool RoomManager::IsRenovated() const {
    const HouseController* house = HouseController::Instance();
    if (!house) return false;
    const std::vector<RoomManager*> renovated = house->RoomsRenovated();
    return std::find(renovated.begin(), renovated.end(), this) != renovated.end();
}

void RoomManager::CheckRenovatedStatus() {
    IsRenovated() ? roomUnlock->RemoveDebris() : roomUnlock->ShowDebris();
}

void RoomManager::UpdateRenovationVisibilty(bool active) {
    active ? roomUnlock->ShowDebris() : roomUnlock->RemoveDebris();
}

void RoomManager::UpdateBadgeVisibility() {}

void RoomManager::Entered() {}

REGISTER_COMPONENT(RoomManager)

}  // namespace game
