#include "game/house/DefaultFurniture.h"

#include "engine/content/ContentValue.h"
#include "game/economy/ItemManager.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

namespace {

// A room of content/house/starting-furniture.json.
struct FurnishedRoom {
    static constexpr auto required = {"roomId", "Items"};
    std::string roomId;
    std::vector<FurnitureAttributes> Items;
};
BOOST_DESCRIBE_STRUCT(FurnishedRoom, (), (roomId, Items))

struct FurnishedHouse {
    std::vector<FurnishedRoom> Rooms;
};
BOOST_DESCRIBE_STRUCT(FurnishedHouse, (), (Rooms))

const ContentValue<FurnishedHouse> startingFurniture("house/starting-furniture");

}  // namespace

void LoadDefaultData() {
    HouseController& house = *HouseController::Instance();
    const std::string livingRoom(HouseController::LivingRoomR01Identifier);
    if (house.IsRoomRenovated(livingRoom)) return;
    house.SetRenovatedRoom(livingRoom);

    for (const FurnishedRoom& furnished : startingFurniture->Rooms)
        if (const RoomManager* room = house.GetRoom(furnished.roomId))
            room->RoomFurniture()->LoadItemsForFriendsRoom(furnished.Items);
    for (const RoomManager* room : house.AllRooms()) room->RoomFurniture()->SaveItemsForRoom();
    if (ItemManager* items = ItemManager::Instance()) items->CompareFurnitureCollectionWithPlacedItems();
}

}  // namespace game
