#include "game/catcare/GoToCat.h"

#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"

namespace game {

void GoToCat(const CustomRuredAttributes& cat) {
    PlayerKitties& player = *PlayerKitties::Instance();
    if (cat.exploring || HouseCats::FindCatInRooms(cat.catId)) player.FindCat(player.GetRured(cat.catId));
}

}  // namespace game
