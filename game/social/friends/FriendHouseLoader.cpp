/*
 * Fills friendHouseData with the rooms and cats from the content, then closes the player's house
 * and loads the friend's scene. LoadFriendData starts a single task, which runs the transition,
 * waits two real seconds, replaces the data and ends in LoadDataComplete.
 */
#include "game/social/friends/FriendHouseLoader.h"

#include "engine/Engine.h"
#include "engine/content/ContentValue.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/house/furniture/FurnishedHouse.h"
#include "game/social/friends/FriendHouseData.h"
#include "game/ui/start/SceneTransitionCanvas.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(FriendHouseLoader)

namespace {

struct CatsOfFriend {
    std::vector<CatRecord> Items;
};
BOOST_DESCRIBE_STRUCT(CatsOfFriend, (), (Items))

const ContentValue<FurnishedHouse> friendRoomsTest("friends/rooms");
const ContentValue<CatsOfFriend> friendCatTest("friends/cats");

}  // namespace

void FriendHouseLoader::LoadFriendData(const std::string&) {
    // A call while the task still runs is ignored, so the data isn't filled twice and the scene
    // isn't loaded twice.
    if (!loading.Running()) loading = StartTask(Load());
}

Task FriendHouseLoader::Load() {
    if (!SceneTransitionCanvas::InstanceIsNull()) SceneTransitionCanvas::Instance()->RunTransition();
    co_await RealSeconds(2);
    FriendHouseData& data = *friendHouseData;
    // Emptied first, or cats and rooms of the previous visit would mix with the new ones.
    data = {};
    // If a room id occurs twice, the furniture of the later entry replaces that of the earlier.
    for (const FurnishedRoom& room : friendRoomsTest->Rooms) data.FriendFurniture[room.roomId] = room.Items;
    // Their own copies: cats change while they live.
    for (const CatRecord& cat : friendCatTest->Items)
        data.FriendCatCollection.push_back(std::make_shared<CustomRuredAttributes>(*cat));
    LoadDataComplete();
}

void FriendHouseLoader::LoadDataComplete() {
    // The player's house closes: its visitors say goodbye as when the game ends, or they would stay for good.
    HouseCats::RemoveVisitingCats();
    // Saved after the visitors have been removed, and before the change of scene is asked for.
    if (!PlayerKitties::InstanceIsNull()) PlayerKitties::Instance()->SaveCats();
    Engine::Current().scenes.Load(friendHouse);
}

}  // namespace game
