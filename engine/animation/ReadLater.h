#pragma once

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace engine {

// A field for a part of a file that is read where it stands, by somebody who knows its line. It keeps no copy.
struct ReadLater {};
inline void ReadValue(const Json&, ReadLater&, const Place&) {}
inline Json WriteValue(const ReadLater&, JsonForm) {
    return nullptr;
}

}  // namespace engine
