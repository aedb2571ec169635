#pragma once
// Somebody else's house has rooms and cats, but no HouseController to keep them. Whoever shows it answers here.

#include <functional>

#include "engine/core/PerRun.h"

namespace game {

class RoomManager;

struct FriendsHouse {
    std::function<bool(const RoomManager&)> isRenovated;  // the player may look into the room
};
inline engine::PerRun<FriendsHouse> friendsHouse;

}  // namespace game
