/*
 * Does the calendar arithmetic behind dates that are kept as one count of ticks and the kind of
 * clock. std::chrono translates between ticks and calendar days, and sums go through the
 * constructor that takes ticks, which holds them within the range. Changing clocks takes its
 * offset from TimeZone, and JSON values pass through Parse and IsoText.
 */
#include "engine/data/DateTime.h"

#include "engine/data/TimeZone.h"

#include <chrono>
#include <stdexcept>

namespace engine {

namespace {

using std::chrono::days;
using std::chrono::sys_days;
using std::chrono::year_month_day;

constexpr sys_days CalendarDay(int year, unsigned month, unsigned day) {
    return year_month_day(std::chrono::year(year), std::chrono::month(month), std::chrono::day(day));
}

// Ticks from the year 1 to a day.
constexpr int64_t TicksAt(sys_days day) {
    return (day - CalendarDay(1, 1, 1)).count() * TimeSpan::ticksPerDay;
}

// One tick before the year 10000 would begin.
constexpr int64_t lastTick = TicksAt(CalendarDay(10'000, 1, 1)) - 1;
constexpr int64_t unixStart = TicksAt(CalendarDay(1970, 1, 1));
constexpr int64_t fileTimeStart = TicksAt(CalendarDay(1601, 1, 1));

sys_days DayOf(int64_t ticks) {
    return CalendarDay(1, 1, 1) + days(ticks / TimeSpan::ticksPerDay);
}

}  // namespace

// Sums, WithKind and the limits in Converted rely on this clamp to stay in range.
DateTime::DateTime(int64_t ticks, Kind kind) : ticks(std::clamp<int64_t>(ticks, 0, lastTick)), kind(kind) {}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, Kind kind) : kind(kind) {
    const year_month_day date(std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                              std::chrono::day(static_cast<unsigned>(day)));
    // Only the day is checked here; the time of day is added as it is given.
    if (!date.ok() || year < 1 || year > 9999) throw std::invalid_argument("there is no such day");
    ticks = TicksAt(date) + hour * TimeSpan::ticksPerHour + minute * TimeSpan::ticksPerMinute +
            second * TimeSpan::ticksPerSecond;
}

DateTime DateTime::Max(Kind kind) {
    return DateTime(lastTick, kind);
}

DateTime DateTime::FromUnixMilliseconds(int64_t milliseconds, Kind kind) {
    // Limiting the milliseconds first keeps the multiplication from overflowing.
    constexpr int64_t most = std::numeric_limits<int64_t>::max() / TimeSpan::ticksPerMillisecond;
    return DateTime(unixStart, kind) + TimeSpan(std::clamp(milliseconds, -most, most) * TimeSpan::ticksPerMillisecond);
}

int64_t DateTime::UnixMilliseconds() const {
    // Division rounds toward zero, so half a millisecond before 1970 gives 0, not -1.
    return (ticks - unixStart) / TimeSpan::ticksPerMillisecond;
}

DateTime DateTime::FromFileTime(int64_t steps) {
    return DateTime(fileTimeStart, Kind::Utc) + TimeSpan(std::max<int64_t>(steps, 0));
}

int64_t DateTime::FileTime() const {
    // An unspecified date is taken as UTC here, although ToUtc would count it as local.
    const DateTime utc = kind == Kind::Local ? ToUtc() : *this;
    return std::max<int64_t>(utc.ticks - fileTimeStart, 0);
}

int DateTime::Year() const {
    return static_cast<int>(year_month_day(DayOf(ticks)).year());
}

int DateTime::Month() const {
    return static_cast<int>(static_cast<unsigned>(year_month_day(DayOf(ticks)).month()));
}

int DateTime::Day() const {
    return static_cast<int>(static_cast<unsigned>(year_month_day(DayOf(ticks)).day()));
}

DateTime DateTime::operator+(TimeSpan span) const {
    return DateTime((TimeSpan(ticks) + span).Ticks(), kind);
}

DateTime DateTime::Converted(Kind target, TimeSpan margin) const {
    if (kind == target) return *this;
    // At least a day is kept free at both ends, so that an offset cannot move a limit and "never"
    // stays 0 on either clock.
    const int64_t edge = std::max(margin.Ticks(), TimeSpan::ticksPerDay);
    if (ticks > lastTick - edge) return Max(target);
    if (ticks < edge) return DateTime(0, target);
    // The date is labelled with the clock it comes from, the opposite of the target, which also
    // settles an unspecified one.
    const TimeSpan offset = TimeZone::OffsetAt(WithKind(target == Kind::Utc ? Kind::Local : Kind::Utc));
    return (target == Kind::Utc ? *this - offset : *this + offset).WithKind(target);
}

void ReadValue(const Json& json, DateTime& out, const Place& place) {
    // Outside strict places null leaves the value as it was.
    if (json.is_null() && !place.Strict()) return;
    std::optional<DateTime> date;
    if (json.is_string()) date = DateTime::Parse(json.get_ref<const std::string&>());
    if (!date) place.FailExpected("a date such as \"2019-12-01 18:00\"", json);
    out = *date;
}

Json WriteValue(const DateTime& value, JsonForm) {
    return value.IsoText();
}

}  // namespace engine
