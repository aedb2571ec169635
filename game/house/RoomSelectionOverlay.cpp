/*
 * Fits the chosen light or veil to the size of the room above it in the scene, then switches it
 * on.
 */
#include "game/house/RoomSelectionOverlay.h"

#include "engine/staging/ModelView.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

RoomManager* RoomSelectionOverlay::Room() const {
    return Object().GetInParents<RoomManager>(true);
}

void RoomSelectionOverlay::SetOverlay(const std::string& model, const std::string& coat) {
    // The overlay must hang below a room.
    const Vector2 size = Room()->RoomSize();
    Object().Get<ModelView>()->Show(model, coat, {size.x, 1, size.y});
    Object().SetActive(true);
}

REGISTER_COMPONENT(RoomSelectionOverlay)

}  // namespace game
