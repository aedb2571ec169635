/*
 * Sets up one play session from a kind of toy, a room id and a cat, and leads back to the house
 * when it is over. StartToyInteraction shows the room, makes the toy from its template at the
 * room's spawn point and hands it the cat. The base Configure, which a toy's own version can call
 * first, moves the main camera to the toy's view. Leaving is static and needs no running session,
 * since it just changes the scene.
 */
#include "game/catcare/toys/ToyInteractionManager.h"

#include "engine/content/Templates.h"
#include "engine/staging/Camera.h"
#include "game/app/util/Names.h"
#include "game/ui/start/SceneTransitionCanvas.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ToyRoom)
REGISTER_COMPONENT(ToyInteractionManager)

void ToyInteractionManager::StartToyInteraction(ToyInteractionTypes type, std::string_view roomId,
                                                const CatRecord& ruredAttributes) {
    ToyRoom& room = GetRoom(roomId);
    room.Object().SetActive(true);  // all stand at one place
    SceneObject& made = Templates::Make(GetToyInteractionItem(type).toyInteractionPrefab);
    // The toy is placed before Configure runs, because Configure copies the positions of its
    // points once and doesn't follow them later.
    made.SetPosition(room.InteractionSpawnPoint().Position());
    toy = made.Get<ToyInteraction>();
    toy->Configure(ruredAttributes);
}

void ToyInteractionManager::CompleteToyInteraction() {
    SceneTransitionCanvas::GoTo(Utils::Scenes::Home);
}

const ToyInteractionManager::ToyInteractionItem& ToyInteractionManager::GetToyInteractionItem(
    ToyInteractionTypes type) const {
    const auto found = std::ranges::find(toyInteractions, type, &ToyInteractionItem::type);
    // An unlisted type gets the first entry, so the list must hold at least one: front() of an
    // empty vector is undefined. The same goes for toyRooms in GetRoom.
    return found == toyInteractions.end() ? toyInteractions.front() : *found;
}

ToyRoom& ToyInteractionManager::GetRoom(std::string_view roomId) const {
    const auto found = std::ranges::find_if(toyRooms, [&](const auto& room) { return room->RoomId() == roomId; });
    return found == toyRooms.end() ? *toyRooms.front() : **found;
}

// --- What all toys have in common

void ToyInteraction::Configure(const CatRecord&) {
    Camera* camera = Camera::Main();
    if (!camera || !cameraPos) return;
    camera->Object().SetPosition(cameraPos->Position());
    camera->Object().SetRotation(cameraPos->Rotation());
}

void ToyInteraction::InteractionComplete() {
    ToyInteractionManager::CompleteToyInteraction();
}

}  // namespace game
