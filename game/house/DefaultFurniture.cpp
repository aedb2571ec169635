/*
 * Gives a new player the living room and a furnished house, and takes the renovated living room as
 * the sign that this is done. The listed rooms get their pieces first, then the furniture is
 * saved, and the item manager compares its collection last, when the pieces are in place.
 */
#include "game/house/DefaultFurniture.h"

#include "engine/content/ContentValue.h"
#include "game/economy/ItemManager.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnishedHouse.h"

namespace game {

using namespace engine;

namespace {

const ContentValue<FurnishedHouse> startingFurniture("house/starting-furniture");

}  // namespace

void LoadDefaultData() {
    HouseController& house = *HouseController::Instance();
    const std::string livingRoom(HouseController::LivingRoomR01Identifier);
    // A later call ends here, so the starting pieces are not laid over what the player has
    // arranged since.
    if (house.IsRoomRenovated(livingRoom)) return;
    house.SetRenovatedRoom(livingRoom);

    for (const FurnishedRoom& furnished : startingFurniture->Rooms)
        if (const RoomManager* room = house.GetRoom(furnished.roomId))
            room->RoomFurniture()->LoadItemsForFriendsRoom(furnished.Items);
    // Goes through all rooms, also those for which the content lists nothing.
    for (const RoomManager* room : house.AllRooms()) room->RoomFurniture()->SaveItemsForRoom();
    if (ItemManager* items = ItemManager::Instance()) items->CompareFurnitureCollectionWithPlacedItems();
}

}  // namespace game
