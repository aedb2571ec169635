/*
 * Takes a known challenge through its check, its reminders, its introduction and the player's
 * name, until the running state takes over. Execute goes through these steps in order and returns
 * at the first that isn't done, so it has to be called again and again. What the player must see
 * isn't shown from there: HasNews offers it, and TellNews shows it when called.
 */
#include "game/events/challenge/WaitingRuredAdventuresState.h"

#include "game/app/attention/Arrivals.h"
#include "game/app/device/Notifications.h"
#include "game/events/challenge/RunningRuredAdventuresState.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

void WaitingRuredAdventuresState::Enter() {
    Validate();
}

void WaitingRuredAdventuresState::Execute() {
    RuredAdventuresManager& manager = Manager();
    // Nobody needs to hear of one that is over, and its present comes without a network, too.
    if (!RuredAdventuresManager::CurrentChallenge() || manager.CurrentChallengeEnded()) return Exit();
    if (!manager.ServerValidationOfChallengeCompleted()) return Validate();
    if (!SetNotifications()) return;
    // Set no earlier than here, so HasNews doesn't offer the introduction before the check and the
    // reminders are through.
    presentsChallenge = RuredAdventuresManager::RuredAdventuresIntroduced();
    if (EventIntroduced() && UserNameChecked() && manager.IsChallengeReady()) Exit();
}

// Execute also comes this way when the challenge is gone or over, so the running state can't count
// on a current one.
void WaitingRuredAdventuresState::Exit() {
    Manager().ChangeChallengeState(std::make_shared<RunningRuredAdventuresState>());
}

void WaitingRuredAdventuresState::Validate() {
    if (RuredAdventuresManager::IsCVNetAvailable()) {
        waitingForIsCVNetAvailable = false;
        // Execute comes back here until the check is complete. Without this test it would ask
        // again while an answer is still due.
        if (Manager().ServerValidationOfChallengeCompleted() || Manager().HasPendingServerRequest()) return;
        const bool isComplete = Manager().RunChallengeServerValidation();
        RuredAdventuresManager::Log(isComplete ? "ChallengeServerValidation: COMPLETE"
                                               : "ChallengeServerValidation: FAILED");
    } else if (!std::exchange(waitingForIsCVNetAvailable, true)) {
        // The flag lets this line through once for each time without the back end, not at every
        // call.
        RuredAdventuresManager::Log("ChallengeServerValidation: Unable to validate challenge until CVNet is Available");
    }
}

// One request must have gone out; the others follow in their own time.
bool WaitingRuredAdventuresState::SetNotifications() {
    // Without notifications there is nothing to set, and the challenge must not wait for it.
    if (!Notifications::Instance()) return true;
    // Requests are forced until the first has gone out. After that the flag stays set, so later
    // ones are unforced, and a refused one no longer holds up the challenge.
    if (!Manager().HasPendingServerRequest() &&
        Manager().ScheduleChallengeNotificationsServerRequest(!setNotificationsForced))
        setNotificationsForced = true;
    return setNotificationsForced;
}

bool WaitingRuredAdventuresState::EventIntroduced() {
    return Manager().ChallengeHasBeenIntroduced() || Manager().CurrentChallengeEnded();
}

bool WaitingRuredAdventuresState::HasNews() const {
    // The introduction comes first; the question for a name is news only once that is done.
    return Arrivals::IsTimeForNews() && (EventIntroduced() ? MustAskForName() : presentsChallenge);
}

void WaitingRuredAdventuresState::TellNews() {
    if (!EventIntroduced()) return Manager().IntroduceEvent(false);
    // Noted before the panel opens, so that closing it without a name doesn't bring the question
    // back while this state lasts.
    askedForName = true;
    PanelManager::Instance()->ShowPanel("NameSelectionPanel");
}

const engine::Component* WaitingRuredAdventuresState::NamePanel() {
    return PanelManager::Find("NameSelectionPanel");
}

bool WaitingRuredAdventuresState::MustAskForName() const {
    return NamePanel() && !askedForName && !Manager().LostPlayerName().empty();
}

// Without a name panel nobody can be asked, and the name counts as checked. Otherwise the question
// must be done with and the panel closed again.
bool WaitingRuredAdventuresState::UserNameChecked() const {
    const engine::Component* panel = NamePanel();
    return !MustAskForName() && (!panel || !panel->Enabled() || !panel->Object().ActiveInHierarchy());
}

}  // namespace game
