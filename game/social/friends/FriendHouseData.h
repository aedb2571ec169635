#pragma once
// The house of the friend whom the player visits, or visited last.

#include <map>

#include "engine/core/PerRun.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/house/furniture/FurnitureAttributes.h"

namespace game {

struct FriendHouseData {
    std::map<std::string, std::vector<FurnitureAttributes>> FriendFurniture;  // by the ids of rooms
    std::vector<CatRecord> FriendCatCollection;
};
inline engine::PerRun<FriendHouseData> friendHouseData;

}  // namespace game
