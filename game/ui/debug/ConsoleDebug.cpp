/*
 * Copies new log lines into the list on each frame, coloured by their level. lastLine marks how
 * far it has come, so a line isn't added twice during one showing.
 */
#include "game/ui/debug/ConsoleDebug.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ConsoleDebug)

namespace {

const char* ColourOf(Log::Level level) {
    switch (level) {
        case Log::Level::Error:
            return "text:#FF9AAA";
        case Log::Level::Warning:
            return "text:#FFE384";
        case Log::Level::Info:
            break;
    }
    return "text:white";
}

}  // namespace

void ConsoleDebug::OnShow() {
    // OnHide emptied the list, so reading starts over with whatever the history still holds.
    lastLine = 0;
    ShowNewLines();
}

void ConsoleDebug::OnHide() {
    list->ClearAll();
}

void ConsoleDebug::ShowNewLines() {
    const std::vector<LogHistory::Line> lines = LogHistory::After(lastLine);
    if (lines.empty()) return;
    // Who reads further up isn't disturbed.
    const bool follows = lastLine == 0 || list->ShowsNewest();
    // This loop moves lastLine and lengthens the list, so whether to follow had to be settled
    // before it.
    for (const LogHistory::Line& line : lines) {
        list->Display(line.text, line.callers.Text(), ColourOf(line.level));
        lastLine = line.number;
    }
    if (follows) list->ShowNewest();
}

}  // namespace game
