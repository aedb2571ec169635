#pragma once
// The back end can move seasons. This asks when they are, but not too often.

#include <optional>
#include <string>

#include "engine/core/Ref.h"
#include "engine/data/DateTime.h"

namespace game {

class RemoteSeasonDates : public engine::Referable {
public:
    // All seasons get their dates as soon as the answer is here.
    void Request();
    // One date of the last answer. Nobody looks for a while after each of the first that were missing.
    std::optional<engine::DateTime> Read(const std::string& key);

private:
    std::optional<engine::DateTime> asked;  // while an answer is awaited
    std::optional<engine::DateTime> lastMissing;
    int missing = 0;  // in a row
};

}  // namespace game
