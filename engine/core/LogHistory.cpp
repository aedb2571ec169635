/*
 * Keeps the newest log lines in a queue, numbered without gaps, so that a reader can pass the last
 * number it saw and get only what is newer.
 */
#include "engine/core/LogHistory.h"

#include <algorithm>
#include <deque>
#include <iterator>

#include "engine/core/Build.h"

namespace engine {

namespace {
std::deque<LogHistory::Line>& KeptLines() {
    static std::deque<LogHistory::Line> lines;
    return lines;
}
}  // namespace

std::vector<LogHistory::Line> LogHistory::After(uint64_t number) {
    std::vector<Line> newer;
    std::ranges::copy_if(KeptLines(), std::back_inserter(newer),
                         [=](const Line& line) { return line.number > number; });
    return newer;
}

void LogHistory::Add(Log::Level level, std::string_view text) {
    std::deque<Line>& lines = KeptLines();
    lines.push_back({lines.empty() ? 1 : lines.back().number + 1, level, std::string(text),
                     Build::development ? StackTrace::Here() : StackTrace()});
    if (lines.size() > longest) lines.pop_front();
}

}  // namespace engine
