#pragma once

#include <map>
#include <string>

#include "engine/data/DateTime.h"

namespace journey {

// All that can let the player wait, as the code tells it, and what becomes of it. Each answer is what is wrong, in
// words; empty when all is well.
class PlayersWaits {
public:
    // Everything begins now.
    void BeginAll();
    // Each still takes as long as it did, less the time that has really passed: it came neither twice nor later. What
    // takes less than an hour may have come with a clock that was put right.
    std::string Kept() const;
    // Each is over, or came and has begun anew.
    std::string Over() const;
    // Nothing else keeps a moment of its own.
    static std::string Strangers();

private:
    struct Begun {
        engine::DateTime date;
        engine::TimeSpan uptime;
    };
    std::map<std::string, Begun> begun;  // by the keys of the waits
};

}  // namespace journey
