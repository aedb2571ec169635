#pragma once

#include "engine/data/DateTime.h"
#include "engine/data/Fields.h"

namespace game {

// A moment within a saved record: steps of 100 nanoseconds since 1601 in UTC; 0 when it was never set.
struct JsonDateTime {
    int64_t value = 0;

    JsonDateTime() = default;
    JsonDateTime(const engine::DateTime& date) : value(date.FileTime()) {}
    operator engine::DateTime() const { return engine::DateTime::FromFileTime(value); }  // in UTC
};
BOOST_DESCRIBE_STRUCT(JsonDateTime, (), (value))

}  // namespace game
