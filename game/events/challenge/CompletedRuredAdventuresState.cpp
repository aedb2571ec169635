#include "game/events/challenge/CompletedRuredAdventuresState.h"

#include "game/events/challenge/IdleRuredAdventuresState.h"
#include "game/events/challenge/WaitingRuredAdventuresState.h"

namespace game {

void CompletedRuredAdventuresState::Execute() {
    RuredAdventuresManager& manager = Manager();
    if (!RuredAdventuresManager::CurrentChallenge()) return Exit();
    // The device's clock was wrong, and the back end has told the time meanwhile.
    const bool isCertain = manager.IsEndCertain();
    if (!rewardPresented && !manager.CurrentChallengeEnded())
        return manager.ChangeChallengeState(std::make_shared<WaitingRuredAdventuresState>());
    // All that the present held has a screen of its own.
    if (!IsHouseIdle()) return;
    if (manager.ChallengeRewardCollected()) return manager.ClearAdventureEvent(false);
    if (!rewardPresented && isCertain && manager.ChallengeRewardAvailableForCollection() &&
        manager.HasFinalLeaderboard())
        rewardPresented = manager.ClaimAdventureReward();
}

void CompletedRuredAdventuresState::Exit() {
    Manager().ChangeChallengeState(std::make_shared<IdleRuredAdventuresState>());
}

}  // namespace game
