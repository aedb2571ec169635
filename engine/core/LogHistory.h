#pragma once
// The last lines of the log, for those who look at them only now and then, such as a console in the game. They are kept
// whoever listens to the log.

#include <cstdint>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/StackTrace.h"

namespace engine {

class LogHistory {
public:
    struct Line {
        uint64_t number;  // from 1
        Log::Level level;
        std::string text;
        StackTrace callers;  // in development builds
    };
    static constexpr size_t longest = 128;

    // Those that came after the line of this number.
    static std::vector<Line> After(uint64_t number);
    static void Add(Log::Level level, std::string_view text);
};

}  // namespace engine
