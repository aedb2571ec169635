/*
 * Sets for each cat in a room whether it can be touched.
 */
#include "game/story/moments/CatTouches.h"

#include "game/cats/behaviour/DragRured.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

void CatTouches::AllowAll(const RoomManager& room) {
    for (const RuredController* cat : room.RoomKitties()->KittiesInRoom()) DragRured::SetTouchable(*cat, true);
}

void CatTouches::AllowOnly(const RoomManager& room, const RuredController* only) {
    // Every cat is set, on or off, so an earlier choice doesn't linger. With null no cat matches
    // and all are switched off.
    for (const RuredController* cat : room.RoomKitties()->KittiesInRoom()) DragRured::SetTouchable(*cat, cat == only);
}

}  // namespace game
