#pragma once
// What goes wrong between the game and the back end, as lines in the log. What goes well is not written.

#include <source_location>
#include <string_view>

#include "game/netclient/transport/CVNetLogSettings.h"

namespace game {

class CVNetLog {
public:
    // Prints an error, unless the service's mode is silent.
    static void Error(std::string_view message, LoggingMode mode = CVNetLogSettings::DefaultLogMode(),
                      const std::source_location& place = std::source_location::current());
};

}  // namespace game
