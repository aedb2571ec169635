#pragma once

#include "game/events/challenge/RuredAdventuresState.h"

namespace game {

// A challenge is known. It is checked, its reminders are set, and it presents itself; then it may begin.
class WaitingRuredAdventuresState : public RuredAdventuresState {
public:
    void Enter() override;
    void Execute() override;
    void Exit() override;
    bool HasNews() const override;
    void TellNews() override;

private:
    void Validate();
    bool SetNotifications();
    // Or it is over, and nobody needs to hear of it.
    static bool EventIntroduced();
    // The player doesn't choose a name for the ranking right now, and needs not do so again.
    bool UserNameChecked() const;
    bool MustAskForName() const;
    static const engine::Component* NamePanel();

    bool setNotificationsForced = false, waitingForIsCVNetAvailable = false, askedForName = false,
         presentsChallenge = false;
};

}  // namespace game
