/*
 * Turns each message into a line headed by the class that wrote it, keeps that line in memory and
 * passes a longer form, with the place in the code, to the engine's log. Both public writers go
 * through Write and differ only in the level they give it.
 */
#include "game/netclient/transport/CVLog.h"

#include "engine/core/Build.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "game/netclient/transport/Caller.h"

namespace game {

using engine::Format;
using engine::Log;

namespace {

struct LogState {
    bool enableOnRelease = true;
    std::vector<std::string> logs;
};
engine::PerRun<LogState> logState;

void Write(Log::Level level, std::string_view message, const std::source_location& place) {
    const Caller caller(place);
    const std::string& line = logState->logs.emplace_back(Format("[{0}] {1}", caller.className, message));
    // The line is stored by now, so turning the printing off in a release build leaves Logs()
    // complete. Development builds print regardless.
    if (!logState->enableOnRelease && !engine::Build::development) return;
    Log::Write(level, line + Format("\n-   [{0}] {1}() ({2}) Ln:{3} ", caller.className, caller.method, caller.fileName,
                                    caller.line));
}

}  // namespace

void CVLog::Log(std::string_view message, std::string_view, const Place& place) {
    Write(engine::Log::Level::Info, message, place);
}

void CVLog::LogError(std::string_view message, std::string_view, const Place& place) {
    Write(engine::Log::Level::Error, message, place);
}

const std::vector<std::string>& CVLog::Logs() {
    return logState->logs;
}

void CVLog::SetEnableOnRelease(bool enable) {
    logState->enableOnRelease = enable;
}

}  // namespace game
