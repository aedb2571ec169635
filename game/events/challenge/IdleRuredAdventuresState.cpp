/*
 * Asks for events on entering and then again whenever the check is overdue, until there is a
 * challenge; then the waiting state takes over.
 */
#include "game/events/challenge/IdleRuredAdventuresState.h"

#include "game/events/challenge/WaitingRuredAdventuresState.h"

namespace game {

void IdleRuredAdventuresState::Enter() {
    // Has to come before the check, which asks for nothing as long as there is a current
    // challenge.
    if (Manager().ChallengeRewardCollected()) Manager().ClearAdventureEvent(false);
    CheckForEvents();
}

void IdleRuredAdventuresState::Execute() {
    if (RuredAdventuresManager::CurrentChallenge()) return Exit();
    if (IsOverdue(lastServerCheck, Manager().DelayBetweenCheckingForNewEventsInHours())) CheckForEvents();
}

void IdleRuredAdventuresState::Exit() {
    Manager().ChangeChallengeState(std::make_shared<WaitingRuredAdventuresState>());
}

void IdleRuredAdventuresState::CheckForEvents() {
    if (!RuredAdventuresManager::CurrentChallenge())
        Check(Call::RequestEventList, lastServerCheck, "==KA== ChallengeServer: Queried Server for Events");
}

}  // namespace game
