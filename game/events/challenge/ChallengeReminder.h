#pragma once
// When the device reminds of challenges: as they begin, and some hours before the current one ends, and then.

#include <vector>

#include "game/app/device/Notifications.h"
#include "game/netclient/services/CVEvents.h"

namespace game {

class RuredAdventureEvent;

struct ChallengeReminder {
    NotificationID id = NotificationID::RuredAdventureChallenge1_Starting;
    engine::DateTime time;  // local

    // `now` is local, too; what is less than ten minutes ahead needs no reminder.
    static std::vector<ChallengeReminder> Plan(const std::vector<CVEvent>& events, const RuredAdventureEvent* current,
                                               const engine::DateTime& now);
};

}  // namespace game
