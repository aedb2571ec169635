#pragma once

#include "game/economy/rewards/LuckySpinPrize.h"
#include "game/economy/rewards/RewardFeatures.h"

namespace game {

// A cat, which the player meets behind its curtains: a record, one of the catalogue, or else a new common cat.
class CatReward : public LuckySpinPrize {
public:
    explicit CatReward(PlayerReward reward, engine::SceneObject* parent = nullptr) : LuckySpinPrize(std::move(reward)) {
        if (parent) Parent = parent;
    }
    CatReward(PlayerReward reward, CatRecord kitty, engine::SceneObject* parent = nullptr)
        : CatReward(std::move(reward), parent) {
        Rured = std::move(kitty);
    }
    CatReward(PlayerReward reward, const game::RuredItem* ruredItem, engine::SceneObject* parent = nullptr)
        : CatReward(std::move(reward), parent) {
        RuredItem = ruredItem;
    }

    const game::RuredItem* RuredItem = nullptr;
    CatRecord Rured;
    float Chance = 0;  // of finding it
    bool IsCommon = false, IsDailyReward = false;
    bool ForceAddToHouse = false;
    std::string ForceAddToRoom;  // the only room that may be chosen

    SpriteWrapper GetSprite() const override;
    void ApplyReward() override;
    void ApplyWithParticles(const engine::Vector3&) override { ApplyReward(); }

    // Where the player may send it. Into a full house only if it is meant to live there.
    ButtonAddStates AddStates() const;
};

}  // namespace game
