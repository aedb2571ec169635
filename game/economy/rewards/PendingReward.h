#pragma once

#include <memory>

namespace game {

class BaseReward;
struct PendingItem;

// Makes a reward again from its entry in the ledger, which goes when the reward is applied. None for a thing that there
// isn't, and as long as the feature is missing that would give it: the entry waits.
std::unique_ptr<BaseReward> MakePendingReward(const PendingItem& item);

}  // namespace game
