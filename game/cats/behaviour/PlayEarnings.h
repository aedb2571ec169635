#pragma once
// What a cat's play on furniture earns the player.

#include <functional>

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"

namespace game {

class FurnitureItem;
class RuredController;

class PlayEarnings {
public:
    explicit PlayEarnings(RuredController& cat) : cat(cat) {}

    // The cat has played on its furniture to the end.
    void FurnitureInteraction();

    void ForceXPReward(int amount) { InteractionRewards(amount, 0, false); }
    // The next play earns a whole level.
    void ForceLevelUpNextInteraction() { forceLevelUpXPNextInteraction = true; }

    // Stars and coins fly from the cat to where its earnings are shown; whoever draws them listens.
    struct Earned {
        int xp, coins;
    };
    static inline engine::PerRun<engine::Event<RuredController&, Earned>> onEarned;
    // Where somebody else's cats play, nothing is earned.
    static inline engine::PerRun<std::function<bool()>> isFriendsHouse;

private:
    void ApplyFurnitureRewards(FurnitureItem& furniture);
    void InteractionRewards(int xp, int coins, bool overrideLock);
    // The cat looks for something else next.
    void RememberUse(const FurnitureItem& furniture);

    RuredController& cat;
    bool forceLevelUpXPNextInteraction = false;
};

}  // namespace game
