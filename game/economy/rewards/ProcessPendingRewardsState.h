#pragma once

#include "game/house/states/State.h"

namespace game {

struct PendingItem;

// Gives the player what the ledger still has from before, one reward a tick. Each entry gets one try; what can't be
// made again waits for the next time, and so does what somebody else is about to give. When the player leads a reward
// into the house, the house does that first, and comes back here.
class ProcessPendingRewardsState : public State {
public:
    void Enter() override;
    void Execute() override;
    void Exit() override;

private:
    // The first entry that had no try yet; none at the end.
    static const PendingItem* Next();
    static bool ProcessReward(const PendingItem& item);
};

}  // namespace game
