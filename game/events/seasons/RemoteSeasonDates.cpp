/*
 * Asks the back end for season dates and reads single ones, with a limit on how often. Request
 * remembers when it asked until the answer has gone to all events; Read counts misses in a row,
 * whatever the key.
 */
#include "game/events/seasons/RemoteSeasonDates.h"

#include "engine/core/Time.h"
#include "game/app/util/Date.h"
#include "game/events/seasons/SpecialEvent.h"

namespace game {

using engine::DateTime;
using engine::Time;

namespace {
constexpr int secondsBetweenRequests = 10, secondsAfterMissingDate = 10, missingDatesWithPause = 5;
}

void RemoteSeasonDates::Request() {
    const DateTime now = Time::Now();
    // An answer that doesn't come is no longer awaited after a while.
    if (asked && std::abs((now - *asked).TotalSeconds()) < secondsBetweenRequests) return;
    asked = now;
    CVConfig::GetConfig({this, [this](const CVConfig::ConfigData& config) {
                             for (SpecialEvent* event : SpecialEvent::All()) event->UpdateWithServerDates(config);
                             asked.reset();
                         }});
}

std::optional<DateTime> RemoteSeasonDates::Read(const std::string& key) {
    const DateTime now = Time::Now();
    // The first four misses in a row each make all keys wait ten seconds. From the fifth on, each
    // call looks again, until a found date sets the count back to 0.
    if (lastMissing && missing < missingDatesWithPause && (now - *lastMissing).TotalSeconds() < secondsAfterMissingDate)
        return std::nullopt;
    const std::optional<DateTime> date = Utils::Date::ServerDateTime(key);
    missing = date ? 0 : missing + 1;
    lastMissing = date ? std::nullopt : std::optional(now);
    return date;
}

}  // namespace game
