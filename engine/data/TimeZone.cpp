#include "engine/data/TimeZone.h"

#include <ctime>

namespace engine {

namespace {

TimeZone::Offset current;

// At a moment that clocks of UTC show so, whatever the date's kind.
TimeSpan DeviceOffsetAtUtc(const DateTime& shown) {
    const auto seconds = static_cast<std::time_t>(shown.UnixMilliseconds() / 1000);
    std::tm local{};
    localtime_r(&seconds, &local);
    return TimeSpan::FromSeconds(static_cast<double>(local.tm_gmtoff));
}

}  // namespace

void TimeZone::Set(Offset offset) {
    current = std::move(offset);
}

TimeSpan TimeZone::OffsetAt(const DateTime& date) {
    return current ? current(date) : TimeSpan();
}

TimeSpan TimeZone::DeviceOffset(const DateTime& date) {
    if (date.GetKind() != DateTime::Kind::Local) return DeviceOffsetAtUtc(date);
    // The offset of the day before leads to the right side of a change. An hour that clocks show twice is the first
    // one.
    return DeviceOffsetAtUtc(date - DeviceOffsetAtUtc(date - TimeSpan::FromHours(24)));
}

}  // namespace engine
