#pragma once
// What the calendar and the wheel give away: so much of something, or a single thing.

#include <memory>

#include "game/app/tuning/RewardTuning.h"
#include "game/economy/rewards/PlayerReward.h"
#include "game/ui/pictures/SpriteWrapper.h"

namespace game {

class BaseReward;

struct Gift {
    PlayerReward::Reward kind = PlayerReward::Reward::Coins;
    int amount = 1;
    // Of a piece of furniture, a material, a treat or a cat. A cat without one is any that nobody knows yet.
    std::string identifier;

    // As the tuning writes it; nothing for a kind that there isn't.
    static std::optional<Gift> From(const DailyReward& reward);

    // Not a thing that only a newer version of the game has.
    bool CanBeGiven() const;
    SpriteWrapper Picture() const;
    // Ready for the ledger. None for a thing that there isn't.
    std::unique_ptr<BaseReward> MakeReward(const std::string& source) const;

    // --- For those who draw one by chance

    // To whole hundreds: 250 gives 200, and 350 gives 400.
    static int RoundCoins(int coins);
    // Any piece up to a level that isn't sold for money; with `common` one that costs something. Empty without
    // furniture.
    static std::string DrawFurniture(int level, bool common);
    static std::string DrawTreat();
};

}  // namespace game
