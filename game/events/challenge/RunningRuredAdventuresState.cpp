/*
 * Fetches the ranking on entering and whenever it is overdue, lets the ranking send scores in
 * between, and hands over to the completed state when the challenge has ended or is gone.
 */
#include "game/events/challenge/RunningRuredAdventuresState.h"

#include "game/events/challenge/CompletedRuredAdventuresState.h"

namespace game {

void RunningRuredAdventuresState::Enter() {
    if (RuredAdventuresManager::CurrentChallenge()) CheckLeaderboard();
}

void RunningRuredAdventuresState::Execute() {
    RuredAdventuresManager& manager = Manager();
    // Comes before the check for a pending request, so that a slow answer can't hold up the end.
    if (!RuredAdventuresManager::CurrentChallenge() || manager.CurrentChallengeEnded()) return Exit();
    if (manager.HasPendingServerRequest()) return;
    if (IsOverdue(lastLeaderboardUpdate, manager.DelayBetweenCheckingForLeaderboardUpdatesInHours()))
        CheckLeaderboard();
    // Asked again because the check above may just have begun a request; the score then waits for
    // a later turn.
    if (!manager.HasPendingServerRequest()) manager.Ranking().KeepUp();
}

void RunningRuredAdventuresState::Exit() {
    Manager().ChangeChallengeState(std::make_shared<CompletedRuredAdventuresState>());
}

void RunningRuredAdventuresState::CheckLeaderboard() {
    Check(Call::LeaderboardUpdate, lastLeaderboardUpdate, "Queried Server for LeaderboardUpdate");
}

}  // namespace game
