#include "game/events/challenge/CompletedRuredAdventuresState.h"

#include "game/app/attention/Occupation.h"
#include "game/events/challenge/IdleRuredAdventuresState.h"
#include "game/events/challenge/WaitingRuredAdventuresState.h"

namespace game {

void CompletedRuredAdventuresState::Execute() {
    RuredAdventuresManager& manager = Manager();
    if (!RuredAdventuresManager::CurrentChallenge()) return Exit();
    // All that the present held has a screen of its own, and was seen by now. The next challenge waits for nobody.
    if (manager.ChallengeRewardCollected() && Occupation::HandsAreFree()) return manager.ClearAdventureEvent(false);
    // Also notes when the end was first seen. The final rows are asked for at once, so that they are here when the
    // player's hands are free.
    if (manager.IsEndCertain() && !rewardPresented) manager.Ranking().IsFinal();
    // The device's clock was wrong, and the back end has told the time meanwhile.
    if (!rewardPresented && !manager.CurrentChallengeEnded())
        manager.ChangeChallengeState(std::make_shared<WaitingRuredAdventuresState>());
}

bool CompletedRuredAdventuresState::HasNews() const {
    RuredAdventuresManager& manager = Manager();
    return RuredAdventuresManager::CurrentChallenge() && !manager.ChallengeRewardCollected() && !rewardPresented &&
           manager.IsEndCertain() && manager.ChallengeRewardAvailableForCollection() && manager.Ranking().IsFinal();
}

void CompletedRuredAdventuresState::TellNews() {
    rewardPresented = Manager().ClaimAdventureReward();
}

void CompletedRuredAdventuresState::Exit() {
    Manager().ChangeChallengeState(std::make_shared<IdleRuredAdventuresState>());
}

}  // namespace game
