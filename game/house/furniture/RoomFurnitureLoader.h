#pragma once
// Makes the furniture that stands in rooms.

#include <string_view>

#include "engine/core/SceneObject.h"

namespace game {

class FurnitureItem;
class ShopFurnitureItem;

class RoomFurnitureLoader {
public:
    // None for an id that the catalogue doesn't know.
    static ShopFurnitureItem* GetFurnitureDataItemForId(std::string_view id);

    // A new piece below a parent, at a place seen from there, with its front turned by so many degrees in the world.
    static FurnitureItem& CreateFurnitureItem(ShopFurnitureItem& data, engine::SceneObject* parent,
                                              const engine::Vector3& position, float yaw);
};

}  // namespace game
