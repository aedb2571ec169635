#include "engine/data/TimeZone.h"

namespace engine {

namespace {
TimeZone::Offset current;
}

void TimeZone::Set(Offset offset) {
    current = std::move(offset);
}

TimeSpan TimeZone::OffsetAt(const DateTime& date) {
    return current ? current(date) : TimeSpan();
}

}  // namespace engine
