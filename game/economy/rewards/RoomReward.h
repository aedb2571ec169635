#pragma once

#include "game/economy/rewards/BaseReward.h"

namespace game {

class RoomManager;

// A room that is open now. It is only shown: there is nothing to give.
class RoomReward : public BaseReward {
public:
    RoomReward(PlayerReward reward, RoomManager* room) : BaseReward(std::move(reward)), Room(room) {}

    SpriteWrapper GetSprite() const override;

    RoomManager* Room;
};

}  // namespace game
