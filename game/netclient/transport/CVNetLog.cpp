/*
 * Prints errors to the engine's log in colour, headed by the class and method they come from;
 * ErrorsOnly and Verbose act alike here, and only Silent holds them back.
 */
#include "game/netclient/transport/CVNetLog.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "game/netclient/transport/Caller.h"

namespace game {

void CVNetLog::Error(std::string_view message, LoggingMode mode, const std::source_location& place) {
    if (mode == LoggingMode::Silent) return;
    const Caller caller(place);
    engine::Log::Error(
        engine::Format("<color={2}>CVNet.{0}.{1}: {3}</color>", caller.className, caller.method, "maroon", message));
}

}  // namespace game
