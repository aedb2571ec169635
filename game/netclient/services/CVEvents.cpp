/*
 * Fetches the events from the back end and answers questions about them from the list kept in
 * ServerEvents. Each answer replaces that list as a whole, and the lookups by name or id search it
 * without asking again, so they find nothing until a first answer has come. The time calculations
 * need only the event itself and choose the clock that its dates are meant by.
 */
#include "game/netclient/services/CVEvents.h"

#include <algorithm>

#include "game/netclient/identity/CVNetTime.h"

namespace game {

namespace {

struct CVRequestActiveEvents : CVRequestBody {
    int32_t lookAheadHours;
    static constexpr auto typeName = "Corvane.Networking.Events.CVRequestActiveEvents, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestActiveEvents, (CVRequestBody), (lookAheadHours))

engine::DateTime NowFor(const CVEvent& event) {
    // Now and the event's dates must come from the same kind of clock: for a local event that
    // starts at 18:00, subtracting from UTC would be wrong by the player's offset.
    return event.isLocalTime ? CVNetTime::SyncedLocalTime() : CVNetTime::GetServerUTCNow();
}

}  // namespace

void CVEvents::GetActiveEvents(EventsDelegate onComplete) {
    GetActiveEvents(0, std::move(onComplete));
}

void CVEvents::GetActiveEvents(int lookAheadHours, EventsDelegate onComplete) {
    ServiceCall("events", CVNetLogSettings::Events())
        .Ask<std::vector<CVEvent>>(CVRequestActiveEvents{{}, lookAheadHours}, "Error obtaining active event data: ",
                                   [onComplete](const std::optional<std::vector<CVEvent>>& events) {
                                       *ServerEvents = events.value_or(std::vector<CVEvent>());
                                       // The list is stored before the callback runs, so the
                                       // callback can already use the lookups. What it gets is the
                                       // stored list itself, which the next answer overwrites.
                                       onComplete(*ServerEvents);
                                   });
}

std::optional<CVEvent> CVEvents::TryGetFirstEvent(const std::string& name) {
    const auto found = std::find_if(ServerEvents->begin(), ServerEvents->end(),
                                    [&](const CVEvent& event) { return event.name == name; });
    // A copy, which stays valid when the next answer replaces the list.
    return found == ServerEvents->end() ? std::nullopt : std::optional(*found);
}

std::vector<CVEvent> CVEvents::TryGetEvents(const std::string& name) {
    std::vector<CVEvent> events;
    std::copy_if(ServerEvents->begin(), ServerEvents->end(), std::back_inserter(events),
                 [&](const CVEvent& event) { return event.name == name; });
    return events;
}

std::optional<CVEvent> CVEvents::TryGetEvent(int32_t eventId) {
    const auto found = std::find_if(ServerEvents->begin(), ServerEvents->end(),
                                    [&](const CVEvent& event) { return event.id == eventId; });
    return found == ServerEvents->end() ? std::nullopt : std::optional(*found);
}

engine::TimeSpan CVEvents::GetTimeSinceStart(const CVEvent& event) {
    return NowFor(event) - event.start;
}

// With an end at 14:00, this gives one hour at 13:00 and minus one hour at 15:00. No event gives
// zero, the same as one that ends right now.
engine::TimeSpan CVEvents::GetTimeRemaining(const std::optional<CVEvent>& event) {
    return event ? event->end - NowFor(*event) : engine::TimeSpan();
}

}  // namespace game
