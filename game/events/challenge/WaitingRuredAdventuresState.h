#pragma once

#include "game/events/challenge/RuredAdventuresState.h"

namespace game {

// A challenge is known. It is checked, its reminders are set, and it presents itself; then it may begin.
class WaitingRuredAdventuresState : public RuredAdventuresState {
public:
    void Enter() override;
    void Execute() override;
    void Exit() override;

private:
    void Validate();
    bool SetNotifications();
    // Presents the challenge as soon as nothing else goes on in the house.
    static bool EventIntroduced();
    // The player doesn't choose a name for the ranking right now, and needs not do so again.
    bool UserNameChecked();

    bool setNotificationsForced = false, waitingForIsCVNetAvailable = false, askedForName = false;
};

}  // namespace game
