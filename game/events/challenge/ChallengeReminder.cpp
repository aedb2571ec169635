/*
 * Turns the current challenge and the coming events into a list of reminders, in local time
 * throughout, and leaves it to the caller to set them with the device.
 */
#include "game/events/challenge/ChallengeReminder.h"

#include "game/events/challenge/RuredAdventureEvent.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

namespace {

const TimeSpan soon = TimeSpan::FromMinutes(10), beforeEnd = TimeSpan::FromHours(4);

constexpr NotificationID starts[] = {NotificationID::RuredAdventureChallenge1_Starting,
                                     NotificationID::RuredAdventureChallenge2_Starting,
                                     NotificationID::RuredAdventureChallenge3_Starting};

// The back end tells dates in UTC.
DateTime LocalTime(const DateTime& date) {
    return date.WithKind(DateTime::Kind::Utc).ToLocal();
}

}  // namespace

std::vector<ChallengeReminder> ChallengeReminder::Plan(const std::vector<CVEvent>& events,
                                                       const RuredAdventureEvent* current, const DateTime& now) {
    std::vector<ChallengeReminder> plan;
    if (current) {
        const DateTime end = LocalTime(current->EndDate());
        // A challenge of four hours or less gets no early warning, since that would fall on its
        // start or before. One that ends at 20:00 warns at 16:00, unless it is 16:00 or later by
        // now.
        if (current->EventDuration() > beforeEnd && end - beforeEnd > now)
            plan.push_back({NotificationID::RuredAdventureChallenge1_Ending, end - beforeEnd});
        if (end - now > soon) plan.push_back({NotificationID::RuredAdventureChallenge1_Ended, end});
    }
    size_t slot = 0;
    for (const CVEvent& event : events) {
        if (slot == std::size(starts)) break;
        const DateTime start = event.isLocalTime ? event.start : LocalTime(event.start);
        // An event that is too near or past uses up no slot. At 12:00, events at 12:05 and 15:00
        // leave one reminder, for 15:00, and it gets the first of the three start ids. Exactly ten
        // minutes ahead is still too near.
        if (start - now > soon)
            plan.push_back({starts[slot++], start});
        else if (!current || event.leaderboardId != current->LeaderboardId())
            CVLog::Log(
                "Not Scheduling kitty adventure challenge notification. Notification would be set for less than 10 "
                "minutes from now.",
                "red");
    }
    return plan;
}

}  // namespace game
