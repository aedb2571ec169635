/*
 * Finds the room that a back wall belongs to among its parents.
 */
#include "game/house/BackWall.h"

#include "game/house/RoomManager.h"

namespace game {

RoomManager* BackWall::CurrentRoom() const {
    return Object().GetInParents<RoomManager>(true);
}

REGISTER_COMPONENT(BackWall)

}  // namespace game
