#pragma once
// Questions about dates, and times as the player reads them.

#include <string>

#include "engine/data/DateTime.h"

namespace game::Utils {

class Date {
public:
    // The two largest units of a time: "1d 5h", "5h 30m" or "45m 12s".
    static std::string TimeFormat(engine::TimeSpan time);
    // The time until a date of the device's clock, and until its next midnight.
    static std::string Countdown(const engine::DateTime& future);
    static std::string TimeUntilMidnight();

    // The text itself; a missing one is empty, and the log says so if wanted.
    static std::string ValidateDateTime(const std::string& text, bool log);

    // The time by the back end's clock, which players can't set; by the device's until the back end has told it.
    static engine::DateTime GetServerTime();
    // A date that the back end sets; none when it does not, or says "never". `orMinimum` also takes the smallest
    // date for "never".
    static std::optional<engine::DateTime> ServerDateTime(const std::string& key, bool orMinimum = false);
};

}  // namespace game::Utils
