#pragma once

#include "engine/data/DateTime.h"

#include <functional>

namespace engine {

// How far local time is ahead of UTC. The game's clocks say so at the start, and tests as they like; nobody else asks
// the operating system. Until then local time is UTC.
class TimeZone {
public:
    // Tells the offset at a date, which is local or UTC by its kind: it changes with summer time.
    using Offset = std::function<TimeSpan(const DateTime& date)>;

    static void Set(Offset offset);
    static TimeSpan OffsetAt(const DateTime& date);

    // What the device's own clock says.
    static TimeSpan DeviceOffset(const DateTime& date);
};

}  // namespace engine
