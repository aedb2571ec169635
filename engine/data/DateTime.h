#pragma once

#include "engine/data/Json.h"
#include "engine/data/JsonForm.h"
#include "engine/data/Place.h"
#include "engine/data/TimeSpan.h"

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// A date with its time of day: steps of 100 nanoseconds since the year 1, up to the end of the year 9999.
// Sums and conversions that would leave this range end at its limit, so "never" stays never.
class DateTime {
public:
    // Whose clock shows the date. Comparing and subtracting look at what the clock shows, not at whose it is.
    enum class Kind : uint8_t { Unspecified, Utc, Local };

    // The smallest date, which stands for "never".
    constexpr DateTime() = default;
    explicit DateTime(int64_t ticks, Kind kind = Kind::Unspecified);
    // Throws std::invalid_argument for a day that is in no calendar.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, Kind kind = Kind::Unspecified);
    static DateTime Max(Kind kind = Kind::Unspecified);

    // Milliseconds since 1970, as the clock shows it.
    static DateTime FromUnixMilliseconds(int64_t milliseconds, Kind kind = Kind::Utc);
    int64_t UnixMilliseconds() const;

    // Steps of 100 nanoseconds since 1601 in UTC, as saved records keep dates. Earlier dates, and "never", give 0.
    static DateTime FromFileTime(int64_t steps);
    int64_t FileTime() const;

    int64_t Ticks() const { return ticks; }
    Kind GetKind() const { return kind; }
    DateTime WithKind(Kind other) const { return DateTime(ticks, other); }
    bool IsNever() const { return ticks == 0; }

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    TimeSpan TimeOfDay() const { return TimeSpan(ticks % TimeSpan::ticksPerDay); }
    DateTime StartOfDay() const { return *this - TimeOfDay(); }

    // The same moment on the other clock; an unspecified date counts as being on the other one. A date within a
    // day of the smallest or largest one, or within `margin` if that is longer, becomes that one.
    DateTime ToUtc(TimeSpan margin = {}) const { return Converted(Kind::Utc, margin); }
    DateTime ToLocal(TimeSpan margin = {}) const { return Converted(Kind::Local, margin); }

    DateTime operator+(TimeSpan span) const;
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    TimeSpan operator-(const DateTime& other) const { return TimeSpan(ticks - other.ticks); }
    std::strong_ordering operator<=>(const DateTime& other) const { return ticks <=> other.ticks; }
    bool operator==(const DateTime& other) const { return ticks == other.ticks; }

    // The text in which dates are kept, "12/31/2019 18:05:00".
    std::string Text() const { return Format("MM/dd/yyyy HH:mm:ss"); }
    // The text in JSON, "2019-12-31T18:05:00.25Z", with the offset of a local date.
    std::string IsoText() const;
    // By a pattern of yyyy, MMM or MM or M, dd or d, HH or H (0-23), hh or h (1-12), mm, ss and tt (AM or PM).
    std::string Format(std::string_view pattern) const;

    // Reads all of these texts and others that leave no doubt, such as "1 December 2019" or "12/1/2019 6:05 PM".
    // A text with an offset or "Z" gives a UTC date.
    static std::optional<DateTime> Parse(std::string_view text);

private:
    DateTime Converted(Kind target, TimeSpan margin) const;

    int64_t ticks = 0;
    Kind kind = Kind::Unspecified;
};

void ReadValue(const Json& json, DateTime& out, const Place& place);
Json WriteValue(const DateTime& value, JsonForm form);

}  // namespace engine
