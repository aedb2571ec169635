#include "game/events/challenge/CompletedRuredAdventuresState.h"

#include "game/events/challenge/IdleRuredAdventuresState.h"

namespace game {

void CompletedRuredAdventuresState::Execute() {
    RuredAdventuresManager& manager = Manager();
    if (!RuredAdventuresManager::CurrentChallenge()) return Exit();
    // All that the present held has a screen of its own.
    if (!IsHouseIdle()) return;
    if (manager.ChallengeRewardCollected()) return manager.ClearAdventureEvent(false);
    if (!rewardPresented && manager.ChallengeRewardAvailableForCollection() && manager.HasFinalLeaderboard())
        rewardPresented = manager.ClaimAdventureReward();
}

void CompletedRuredAdventuresState::Exit() {
    Manager().ChangeChallengeState(std::make_shared<IdleRuredAdventuresState>());
}

}  // namespace game
