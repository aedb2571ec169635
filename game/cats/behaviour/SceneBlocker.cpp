/*
 * Keeps at most one blocker for a cat: Place replaces the last one and marks the new one with the
 * cat's id, while Shift and Remove do nothing if there is none.
 */
#include "game/cats/behaviour/SceneBlocker.h"

#include "engine/content/Templates.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureBlocker.h"

namespace game {

using namespace engine;

void SceneBlocker::Place(const char* blockerTemplate, const Vector3& at) {
    Remove();
    // Made under the room's object, or without a parent if the cat has no room.
    blocker = &Templates::Make(blockerTemplate, cat.Room() ? &cat.Room()->Object() : nullptr);
    blocker->SetPosition(at);
    blocker->Get<FurnitureBlocker>()->CatId = cat.CatId();
}

void SceneBlocker::Shift(const Vector3& way) {
    if (blocker) blocker->SetPosition(blocker->Position() + way);
}

void SceneBlocker::Remove() {
    if (blocker) blocker->Destroy();
    blocker = nullptr;
}

}  // namespace game
