#pragma once
// Reminders of what waits in the house, which the device shows while the game is closed. A player who doesn't want any
// gets none.
//
//     Notifications::Remind(NotificationID::RuredVisiting, timeOfVisit);

#include "engine/data/DateTime.h"
#include "engine/data/Fields.h"

namespace game {

// One reminder of a kind waits at a time. The device knows them by these numbers.
enum class NotificationID {
    RuredVisiting = 6,
};
BOOST_DESCRIBE_ENUM(NotificationID, RuredVisiting)

class Notifications {
public:
    // The player has switched them on.
    static bool IsActive();

    // At that local time, in place of the last one of the kind. Its text is "Notifications/RuredVisiting/Text".
    static void Remind(NotificationID id, const engine::DateTime& time);
};

}  // namespace game
