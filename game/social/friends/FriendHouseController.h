#pragma once
// The root of a friend's house: furnishes its rooms and lets its cats in. The player may look into all rooms that are
// furnished. Nothing of it is ever saved, for rooms and cats have the same names there as at home.

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/core/Present.h"
#include "game/app/attention/Occupation.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

class RoomManager;

class FriendHouseController : public engine::Component {
public:
    // None outside such a house.
    static FriendHouseController* Instance() { return instance->Get(); }

    std::vector<RoomManager*> RoomsRenovated() const { return engine::Present(roomsRenovated); }
    // By its id; none for an unknown one.
    RoomManager* GetRoom(std::string_view key) const;
    // Puts a cat near the middle of a room.
    static void AddCat(engine::SceneObject& cat, RoomManager& room, const CatRecord& attributes);

    void OnCreated() override;
    void OnFirstFrame() override;

protected:
    engine::Ref<engine::SceneObject> roomTransform;

    BOOST_DESCRIBE_CLASS(FriendHouseController, (), (), (roomTransform), ())

private:
    void OpenRoom(RoomManager& room);
    void LoadFriendCats();

    const Occupation visits{Doing::VisitingFriend};
    std::vector<engine::Ref<RoomManager>> roomsRenovated;
    static inline engine::PerRun<engine::Ref<FriendHouseController>> instance;
};

}  // namespace game
