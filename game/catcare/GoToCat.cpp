#include "game/catcare/GoToCat.h"

#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"

namespace game {

void GoToCat(const CatRecord& cat) {
    if (cat && (cat->exploring || HouseCats::FindCatInRooms(cat->catId))) PlayerKitties::Instance()->FindCat(cat);
}

}  // namespace game
