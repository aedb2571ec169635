#pragma once
// The cats of one room, and how many it has places for.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Present.h"

namespace game {

class RoomManager;
class RuredController;

class RoomKitties : public engine::Component {
public:
    std::vector<RuredController*> KittiesInRoom() const { return Present(kittiesInRoom); }
    bool ContainsCat(std::string_view catId) const;

    void EnterRoom(RuredController& kitty);
    void LeaveRoom(RuredController& kitty);

    // The places that every such room has, and those that the player bought for this one.
    int TotalNumberOfCats() const { return totalNumberOfCats; }
    int AdditionalNumberOfCats() const { return additionalNumberOfCats; }
    void SetAdditionalNumberOfCats(int count) { additionalNumberOfCats = count; }
    // The same, and keeps the number for good.
    void SetAdditionalCats(int count);
    int Places() const { return totalNumberOfCats + additionalNumberOfCats; }

    void SetRoom(RoomManager& to);

protected:
    int totalNumberOfCats = 3;
    BOOST_DESCRIBE_CLASS(RoomKitties, (), (), (totalNumberOfCats), (additionalNumberOfCats))

private:
    int additionalNumberOfCats = 0;
    engine::Ref<RoomManager> room;
    std::vector<engine::Ref<RuredController>> kittiesInRoom;
};

}  // namespace game
