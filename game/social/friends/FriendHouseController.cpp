/*
 * Sets up a friend's house from friendHouseData, which has to be filled before the first frame of
 * this scene. OnCreated makes this the current instance and installs two hooks, through which
 * other code learns that the house is a friend's and which rooms are renovated. OnFirstFrame then
 * furnishes and opens the rooms, and lets the cats in after them.
 */
#include "game/social/friends/FriendHouseController.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/navigation/NavAgent.h"
#include "game/cats/appearance/CatModels.h"
#include "game/cats/behaviour/CatSpace.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/FriendsHouse.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomShape.h"
#include "game/house/RoomUnlock.h"
#include "game/social/friends/FriendHouseData.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(FriendHouseController)

void FriendHouseController::OnCreated() {
    *instance = this;
    *PlayEarnings::isFriendsHouse = [] { return Instance() != nullptr; };
    // The hook looks up the instance on each call instead of capturing this one, and so answers
    // false when there is none.
    friendsHouse->isRenovated = [](const RoomManager& room) {
        const FriendHouseController* house = Instance();
        return house &&
               std::ranges::find(house->roomsRenovated, &room, &Ref<RoomManager>::Get) != house->roomsRenovated.end();
    };
}

void FriendHouseController::OnFirstFrame() {
    for (const auto& [roomId, furniture] : friendHouseData->FriendFurniture) {
        RoomManager* room = GetRoom(roomId);
        // Furniture for a room that this house doesn't have is dropped. A room without an entry in
        // the data is never opened here.
        if (!room) continue;
        room->RoomFurniture()->LoadItemsForFriendsRoom(furniture);
        OpenRoom(*room);
    }
    LoadFriendCats();
    Time::SetScale(1);
}

RoomManager* FriendHouseController::GetRoom(std::string_view key) const {
    for (RoomManager* room : roomTransform->GetAllInChildren<RoomManager>())
        if (room->RoomNumber() == key) return room;
    return nullptr;
}

void FriendHouseController::OpenRoom(RoomManager& room) {
    room.Object().Get<RoomShape>()->Show(RoomShape::State::Renovated);
    room.RoomUnlock()->RemoveDebris();
    roomsRenovated.push_back(&room);
}

void FriendHouseController::LoadFriendCats() {
    for (const CatRecord& record : friendHouseData->FriendCatCollection) {
        // Being away keeps out only common cats: those not in the house, and those exploring. A
        // cat of another rarity comes in regardless of both.
        if (record->rarity == Rarity::Common && (!record->IsInHouse() || record->exploring)) continue;
        RoomManager* room = GetRoom(record->roomNumber);
        // Without a known room the cat is left out, and its model isn't even loaded.
        SceneObject* cat = room ? CatModels::LoadRured(record) : nullptr;
        if (cat) AddCat(*cat, *room, record);
    }
}

void FriendHouseController::AddCat(SceneObject& object, RoomManager& room, const CatRecord& attributes) {
    RuredController& cat = *object.Get<RuredController>();
    // Without a record the cat keeps the attributes it has.
    if (attributes) cat.SetAttributes(attributes);
    cat.SetRoom(&room);
    room.RoomKitties()->EnterRoom(cat);
    object.SetParent(&room.Object());
    // Scatters the cats a little, at the height of the centre: with a centre at (10, 0, 10), the
    // wished place lies between 8 and 11 along x and z. FreePlaceNear then has the last word.
    const Vector3 place = room.Centre() + Vector3(Random::Between(-2, 1), 0, Random::Between(-2, 1));
    object.SetPosition(CatSpace(cat).FreePlaceNear(place));
    // Comes last, so that the agent is enabled when the cat already stands in its room and the
    // mask is that of the room.
    if (NavAgent* agent = cat.NavMeshAgent()) {
        agent->areaMask = room.NavMeshMask();
        agent->SetEnabled(true);
    }
}

}  // namespace game
