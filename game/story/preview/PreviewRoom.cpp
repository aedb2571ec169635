/*
 * Finds the room named like its object, takes over that room's position and sets up furniture
 * there over game time, in a task begun on the first frame. When the last piece has had time to
 * grow, the cats are put on the pieces and hasCats is set. From then on OnFrame shows them anew
 * each frame.
 */
#include "game/story/preview/PreviewRoom.h"

#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/furniture/RoomFurnitureLoader.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PreviewRoom)

Task PreviewRoom::Furnish() {
    constexpr float secondsBetweenPieces = 0.07f, secondsToGrow = 0.5f;
    room = HouseController::FindRoom(Object().name);
    if (!room) co_return;
    Object().SetPosition(room->Object().Position());
    std::vector<Ref<FurnitureItem>> pieces;
    // Pieces unknown to the catalogue are skipped without a wait. Twenty known ones take 20 * 0.07
    // = 1.4 seconds, and the cats follow 0.5 seconds later.
    for (const FurnitureAttributes& piece : items) {
        ShopFurnitureItem* data = RoomFurnitureLoader::GetFurnitureDataItemForId(piece.itemId);
        if (!data) continue;
        const Vector3 place(piece.x, 0, piece.y);
        pieces.push_back(
            &RoomFurnitureLoader::CreateFurnitureItem(*data, &Object(), place, static_cast<float>(piece.rotation)));
        pieces.back()->SetRenderersActive(true);
        co_await GameSeconds(secondsBetweenPieces);
    }
    co_await GameSeconds(secondsToGrow);
    size_t next = 0;
    // Cats and pieces are paired in order: with three cats and two pieces, the third cat gets
    // none.
    for (RuredController* cat : room->RoomKitties()->KittiesInRoom())
        if (next < pieces.size()) cat->Play().InstantFurnitureInteraction(pieces[next++].Get());
    hasCats = true;
}

// The view of the whole house hides all cats but those in its middle.
void PreviewRoom::OnFrame() {
    if (!hasCats || !room) return;
    for (RuredController* cat : room->RoomKitties()->KittiesInRoom()) cat->Visibility().ShowCat();
}

}  // namespace game
