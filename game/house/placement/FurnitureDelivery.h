#pragma once
// Brings a piece of furniture into a room that the player has chosen for it. HouseController offers the same under its
// own name.

#include "engine/core/Action.h"
#include "engine/core/Task.h"

namespace game {

class RoomManager;
class ShopFurnitureItem;

class FurnitureDelivery {
public:
    // Goes to the room and offers the player a piece to place there. The task belongs to whoever runs it.
    static engine::Task PlaceFurnitureItem(RoomManager* room, ShopFurnitureItem* item);
    // Asks the player for the room in which a piece is to stand.
    static void SwapFurnitureRoomSelection(const ShopFurnitureItem* item, engine::Action<RoomManager&> onConfirm,
                                           engine::Action<> onCancel);
};

}  // namespace game
