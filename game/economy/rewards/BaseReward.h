#pragma once
// Everything that the game gives away is one of these: quests, levels, finds and gifts make them, show them, and apply
// each once. The base itself gives nothing; each kind of reward is a class of its own.
//
// A reward that must survive the end of the game is first noted in the ledger of pending rewards:
//
//     reward->SetPendingRewardInfo("Coins", 50);
//     PendingManager::Instance()->AddPendingItem(*reward, PendingManager::PendingType::Exploration);
//     ...
//     reward->ApplyReward();  // takes it out of the ledger, too
//
// As long as the reward exists, the ledger leaves it to whoever has it.

#include "engine/core/Ref.h"
#include "game/economy/rewards/IReward.h"
#include "game/economy/rewards/PlayerReward.h"

namespace engine {
class SceneObject;
}

namespace game {

class ParticleStorms;
class SpriteWrapper;

class BaseReward : public IReward<PlayerReward>, public engine::Referable {
public:
    explicit BaseReward(PlayerReward reward);

    const PlayerReward& GetReward() const final { return reward; }
    PlayerReward::Reward GetRewardType() const { return reward.type; }
    // How much of it the player gets, as lists of rewards say.
    virtual int AmountForPlayer() const { return reward.amount; }

    // The picture in lists of rewards; nothing to see for the base.
    virtual SpriteWrapper GetSprite() const;

    // Kinds call this first, then give what they are for.
    void ApplyReward() override;
    void ApplyWithParticles(const engine::Vector3&) override {}

    // --- For the ledger

    // What it is for, "Coins" or the id of a thing, and how much of it.
    void SetPendingRewardInfo(std::string identifier, int amount);
    const std::string& RewardIdentifier() const { return rewardIdentifier; }
    int RewardAmount() const { return rewardAmount; }

    // The name of this one grant: "Coins_" and a random id.
    const std::string& UniqueIdentifier() const { return uniqueIdentifier; }
    // Makes one, unless it has one already.
    const std::string& GenerateUniqueIdentifier();
    // For a reward that is made again from the ledger.
    void OverrideUniqueIdentifier(std::string identifier) { uniqueIdentifier = std::move(identifier); }

    // Where panels appear that present it.
    engine::Ref<engine::SceneObject> Parent;

protected:
    // Lets some of it fly from a place on the screen to where it is counted; more of a larger amount.
    using Storm = void (ParticleStorms::*)(engine::Vector2, int, engine::SceneObject*);
    void FlyFrom(const engine::Vector3& originScreenPos, Storm storm) const;

    PlayerReward reward;

private:
    std::string rewardIdentifier;
    int rewardAmount = 0;
    std::string uniqueIdentifier;
};

}  // namespace game
