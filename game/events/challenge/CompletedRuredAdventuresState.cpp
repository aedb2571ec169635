#include "game/events/challenge/CompletedRuredAdventuresState.h"

#include "game/events/challenge/IdleRuredAdventuresState.h"

namespace game {

void CompletedRuredAdventuresState::Execute() {
    if (!RuredAdventuresManager::CurrentChallenge()) Exit();
}

bool CompletedRuredAdventuresState::HasNews() const {
    RuredAdventuresManager& manager = Manager();
    return RuredAdventuresManager::CurrentChallenge() &&
           (manager.ChallengeRewardCollected() ||
            (!rewardPresented && manager.ChallengeRewardAvailableForCollection() && manager.HasFinalLeaderboard()));
}

void CompletedRuredAdventuresState::TellNews() {
    // All that the present held has a screen of its own, and was seen by now.
    if (Manager().ChallengeRewardCollected()) return Manager().ClearAdventureEvent(false);
    rewardPresented = Manager().ClaimAdventureReward();
}

void CompletedRuredAdventuresState::Exit() {
    Manager().ChangeChallengeState(std::make_shared<IdleRuredAdventuresState>());
}

}  // namespace game
