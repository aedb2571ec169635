#pragma once

#include "game/economy/rewards/BaseReward.h"

namespace game {

class MaterialItem;

// Material for renovations. What is found at a place on the map is only given if it names one.
class HardwareReward : public BaseReward {
public:
    HardwareReward(PlayerReward reward, const MaterialItem* hardware)
        : BaseReward(std::move(reward)), hardware(hardware), ignoreLocation(true) {}
    HardwareReward(PlayerReward reward, const MaterialItem* hardware, std::string location)
        : BaseReward(std::move(reward)), hardware(hardware), location(std::move(location)) {}

    const MaterialItem* Hardware() const { return hardware; }
    const std::string& Location() const { return location; }  // its id

    SpriteWrapper GetSprite() const override;
    void ApplyReward() override;
    void ApplyWithParticles(const engine::Vector3& originScreenPos) override;

private:
    const MaterialItem* hardware;
    std::string location;
    bool ignoreLocation = false;
};

}  // namespace game
