/*
 * Puts each line into the history first, then hands it to the one current listener or, without
 * one, to the error stream.
 */
#include "engine/core/Log.h"

#include <iostream>
#include <utility>

#include "engine/core/LogHistory.h"

namespace engine {

namespace {
Log::Listener& CurrentListener() {
    static Log::Listener listener;
    return listener;
}
}  // namespace

void Log::Write(Level level, std::string_view text) {
    LogHistory::Add(level, text);
    if (const Listener& listener = CurrentListener()) return listener(level, text);
    // Indexed by Level, so the order must match that enum.
    static constexpr const char* marks[] = {"", "Warning: ", "Error: "};
    std::cerr << marks[static_cast<int>(level)] << text << '\n';
}

Log::Listener Log::Redirect(Listener listener) {
    return std::exchange(CurrentListener(), std::move(listener));
}

}  // namespace engine
