#pragma once

#include "game/economy/rewards/BaseReward.h"

namespace game {

// A place on the map that is open now. It is only shown: there is nothing to give.
class LocationReward : public BaseReward {
public:
    LocationReward(PlayerReward reward, std::string location)
        : BaseReward(std::move(reward)), Location(std::move(location)) {}

    std::string Location;  // its id

    SpriteWrapper GetSprite() const override;
};

}  // namespace game
