#pragma once

#include <compare>
#include <cstdint>

namespace engine {

// A length of time, in steps of 100 nanoseconds. What would not fit, such as the time since "never" doubled,
// ends at the limit.
class TimeSpan {
public:
    static constexpr int64_t ticksPerMillisecond = 10'000;
    static constexpr int64_t ticksPerSecond = 1000 * ticksPerMillisecond;
    static constexpr int64_t ticksPerMinute = 60 * ticksPerSecond;
    static constexpr int64_t ticksPerHour = 60 * ticksPerMinute;
    static constexpr int64_t ticksPerDay = 24 * ticksPerHour;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(int64_t ticks) : ticks(ticks) {}
    static TimeSpan FromDays(double days) { return Of(days, ticksPerDay); }
    static TimeSpan FromHours(double hours) { return Of(hours, ticksPerHour); }
    static TimeSpan FromMinutes(double minutes) { return Of(minutes, ticksPerMinute); }
    static TimeSpan FromSeconds(double seconds) { return Of(seconds, ticksPerSecond); }
    static TimeSpan FromMilliseconds(double milliseconds) { return Of(milliseconds, ticksPerMillisecond); }

    constexpr int64_t Ticks() const { return ticks; }

    // The parts of "2 days 3:04:05". All are negative or 0 for a negative span.
    constexpr int Days() const { return static_cast<int>(ticks / ticksPerDay); }
    constexpr int Hours() const { return static_cast<int>(ticks / ticksPerHour % 24); }
    constexpr int Minutes() const { return static_cast<int>(ticks / ticksPerMinute % 60); }
    constexpr int Seconds() const { return static_cast<int>(ticks / ticksPerSecond % 60); }

    // The whole span in one unit.
    constexpr double TotalDays() const { return double(ticks) / ticksPerDay; }
    constexpr double TotalHours() const { return double(ticks) / ticksPerHour; }
    constexpr double TotalMinutes() const { return double(ticks) / ticksPerMinute; }
    constexpr double TotalSeconds() const { return double(ticks) / ticksPerSecond; }

    TimeSpan operator+(TimeSpan other) const;
    TimeSpan operator-(TimeSpan other) const;
    TimeSpan operator-() const { return TimeSpan() - *this; }
    constexpr auto operator<=>(const TimeSpan&) const = default;

private:
    static TimeSpan Of(double count, int64_t ticksEach);

    int64_t ticks = 0;
};

}  // namespace engine
