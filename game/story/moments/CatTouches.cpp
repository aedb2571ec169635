#include "game/story/moments/CatTouches.h"

#include "engine/physics/Collider.h"
#include "game/cats/behaviour/DragRured.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

static void AllowTouch(const RuredController& cat, bool to) {
    if (DragRured* drag = cat.Object().Get<DragRured>()) drag->SetEnabled(to);
    if (Collider* touched = cat.Object().GetInChildren<Collider>(true)) touched->SetEnabled(to);
}

void CatTouches::AllowAll(const RoomManager& room) {
    for (const RuredController* cat : room.RoomKitties()->KittiesInRoom()) AllowTouch(*cat, true);
}

void CatTouches::AllowOnly(const RoomManager& room, const RuredController* only) {
    for (const RuredController* cat : room.RoomKitties()->KittiesInRoom()) AllowTouch(*cat, cat == only);
}

}  // namespace game
