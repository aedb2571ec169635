#pragma once
// What special events and the weekly challenge pay in. Each gives its own amount; that of the PlayerReward only decides
// on how much flies over the screen.

#include "game/economy/rewards/BaseReward.h"
#include "game/economy/rewards/RewardFeatures.h"

namespace engine {
class Box;
}

namespace game {

// Lets the candy of a season fly, to the purse unless something else is given.
void LetCandyFly(EventCategory season, engine::Vector2 screenPos, int count, engine::Box* target = nullptr);

// Counts as long as there is a purse for it.
class CandyReward : public BaseReward {
public:
    CandyReward(PlayerReward reward, int amount) : BaseReward(std::move(reward)), amount(amount) {}

    game::EventCategory EventCategory = game::EventCategory::None;  // decides on the picture

    SpriteWrapper GetSprite() const override;
    void ApplyReward() override;
    void ApplyWithParticles(const engine::Vector3& originScreenPos) override;

private:
    int amount;
};

class RibbonReward : public BaseReward {
public:
    RibbonReward(PlayerReward reward, int amount) : BaseReward(std::move(reward)), amount(amount) {}

    SpriteWrapper GetSprite() const override;
    void ApplyReward() override;
    void ApplyWithParticles(const engine::Vector3&) override { ApplyReward(); }

private:
    int amount;
};

// What the challenge of this week lets cats look for.
class ChallengeItemReward : public BaseReward {
public:
    ChallengeItemReward(PlayerReward reward, int amount) : BaseReward(std::move(reward)), amount(amount) {}

    SpriteWrapper GetSprite() const override;
    void ApplyReward() override;
    void ApplyWithParticles(const engine::Vector3&) override { ApplyReward(); }

private:
    int amount;
};

}  // namespace game
