#pragma once
// The events that begin for all players at the same moment, as the back end plans them.

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Action.h"
#include "engine/core/PerRun.h"
#include "engine/data/Json.h"
#include "game/netclient/services/ConvertText.h"
#include "game/netclient/services/ServiceCall.h"

namespace game {

struct CVEvent {
    int32_t id = 0;
    std::string name;  // several may share one
    engine::DateTime start, end;
    int32_t leaderboardId = -1;  // below 0 for none
    std::optional<std::map<std::string, engine::Json>> data;
    bool isLocalTime = false;  // the dates are meant by the clocks where the player is

    bool HasLeaderboard() const { return leaderboardId >= 0; }
    engine::TimeSpan Duration() const { return end - start; }
    bool HasData(const std::string& key) const { return data && data->contains(key); }

    // A value as a text, a date or a number. The default comes back for a missing key and for a value that is none;
    // an empty value gives nothing, "" or 0.
    template <class T>
    T TryGetValue(const std::string& key, T missing) const {
        if (!HasData(key)) return missing;
        const engine::Json& value = data->at(key);
        if (value.is_null()) return T();
        return ConvertText<T>(value.is_string() ? value.get<std::string>() : value.dump()).value_or(missing);
    }
};
BOOST_DESCRIBE_STRUCT(CVEvent, (), (id, name, start, end, leaderboardId, data, isLocalTime))

class CVEvents {
public:
    using EventsDelegate = engine::Action<const std::vector<CVEvent>&>;

    // Those of the last answer; none after one that failed.
    static inline engine::PerRun<std::vector<CVEvent>> ServerEvents;

    // Asks for the events of now, and for those that begin within some hours.
    static void GetActiveEvents(EventsDelegate onComplete);
    static void GetActiveEvents(int lookAheadHours, EventsDelegate onComplete);

    // --- Of those that are known

    static std::optional<CVEvent> TryGetFirstEvent(const std::string& name);
    static std::vector<CVEvent> TryGetEvents(const std::string& name);
    static std::optional<CVEvent> TryGetEvent(int32_t eventId);

    // By the back end's clock. Below zero before an event has begun, or after its end.
    static engine::TimeSpan GetTimeSinceStart(const CVEvent& event);
    static engine::TimeSpan GetTimeRemaining(const std::optional<CVEvent>& event);
};

}  // namespace game
