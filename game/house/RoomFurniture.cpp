#include "game/house/RoomFurniture.h"

#include "engine/core/Log.h"
#include "engine/math/Rounding.h"
#include "game/app/persist/JsonHelper.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;

void RoomFurniture::SetUpRoom(RoomManager& to) {
    room = &to;
}

// --- Pieces

void RoomFurniture::AddItemToRoom(FurnitureItem* item) {
    if (item) loadedItems.push_back(item);
}

void RoomFurniture::RemoveItemFromRoom(FurnitureItem* item, bool dontSave) {
    if (!item) return;
    item->PurgeInteractingKitties();
    std::erase(loadedItems, item);
    if (!dontSave) SaveItemsForRoom();
}

void RoomFurniture::ClearRoom(bool dontSave) {
    const std::vector<FurnitureItem*> items = LoadedItems();
    for (auto item = items.rbegin(); item != items.rend(); ++item) {
        RemoveItemFromRoom(*item, dontSave);
        (*item)->Object().Destroy();
    }
    loadedItems.clear();
}

// --- The layout

std::string RoomFurniture::Key() const {
    return "Furniture_In_Room_" + room->Object().name;
}

FurnitureAttributes RoomFurniture::CreateAttributes(const FurnitureItem& item) {
    const Vector3 place = item.Object().LocalPosition();
    float yaw = ToEuler(item.Object().Rotation()).y;
    if (yaw < 0) yaw += 360;
    return {item.ItemId(), RoundToInt(place.x), RoundToInt(place.z), ToInt(yaw) % 360};
}

std::vector<FurnitureAttributes> RoomFurniture::GetFurnitureAttributes() const {
    return JsonHelper::FromCVNetJson<FurnitureAttributes>(Key());
}

void RoomFurniture::SaveItemsForRoom() {
    std::vector<FurnitureAttributes> layout;
    for (const FurnitureItem* item : LoadedItems()) layout.push_back(CreateAttributes(*item));
    JsonHelper::SaveCVNetJson(Key(), layout);
}

void RoomFurniture::SaveLastValidRoomLayout() {
    lastValidRoomLayout.clear();
    for (const FurnitureItem* item : LoadedItems()) lastValidRoomLayout.push_back(CreateAttributes(*item));
}

REGISTER_COMPONENT(RoomFurniture)

}  // namespace game
