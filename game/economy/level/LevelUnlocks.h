#pragma once

#include <string>
#include <vector>

#include "game/economy/level/LevelData.h"

namespace game {

class RoomManager;
class ShopItem;

// What levels open, in the order in which their panels show it.
struct LevelUnlocks {
    void Add(const LevelData& level);

    // New in the shop. What is to be named first stands ahead, the last of the catalogue before the others.
    std::vector<ShopItem*> items;
    std::vector<RoomManager*> rooms;
    std::vector<std::string> locations;  // on the map, by their ids
    std::vector<std::string> toys;       // by their ids, too
};

}  // namespace game
