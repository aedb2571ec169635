#pragma once
// What can be done with the rewards of events: choose among them, show them, and give them to the player at once or to
// a cat that comes home. SpecialEventManager offers the same under its own name.

#include <memory>

#include "game/events/seasons/SpecialEventRewardGiver.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class CatReward;
class FurnitureReward;
class HatReward;

class SpecialEventRewards {
public:
    using Rewards = SpecialEventReward::List;

    // --- Choosing among them, in their order

    static Rewards GetPlayerRewardsFromRewardGivers(const SpecialEventRewardGiver::List& givers);
    // Only for exploring the givers are told apart, by their place if one is given. Else all rewards come back.
    static Rewards GetRewardsForGiver(const SpecialEventRewardGiver::List& givers, RewardGiverType giverType,
                                      const LocationItem* rewardGiver);
    static Rewards GetRewardsOfType(const Rewards& rewards, PlayerReward::Reward type);

    // --- Giving them

    // Coins, gems and XP are added at once. Cats are revealed, and so are things that were found while exploring.
    static void ApplyReward(const SpecialEventReward* reward);
    static void ApplyWithParticles(const SpecialEventReward* reward, const engine::Vector3& originScreenPos);
    // What a cat brings home; none for a reward that doesn't belong to the current event.
    static std::unique_ptr<FurnitureReward> GenerateFurnitureReward(const SpecialEventReward* reward);
    static std::unique_ptr<HatReward> GenerateHatReward(const SpecialEventReward* reward);
    static std::unique_ptr<CatReward> GenerateCatReward(const SpecialEventReward* reward);

    // --- Showing them

    // For a reward without a thing the fallback, and without that nothing to see.
    static SpriteWrapper GetSpecialEventRewardSprite(const SpecialEventReward* reward, SpriteRef fallback = {});
    static bool SpecialEventRewardWasCollected(const SpecialEventReward* reward);
};

}  // namespace game
