#pragma once

#include "engine/data/DateTime.h"

namespace game {

// Something that takes its time, by the device's clock: when it began, and how long it takes. Whoever turns the clock
// ahead gets it early, and nobody waits longer than it takes because the clock was turned back: a beginning that lies
// ahead counts as now, and one that lies further ahead than the whole wait as long ago.
struct Waiting {
    engine::DateTime began;  // in UTC, so that neither journeys nor summer time change anything
    engine::TimeSpan length;

    engine::TimeSpan Left() const;  // 0 when it is over
    bool IsOver() const { return Left() == engine::TimeSpan(); }
    // How much of it has passed, from 0 to 1.
    float Progress() const;

    // Takes the beginning that counts in place of one that lies ahead. True when that changes anything, which is to be
    // saved: else it would lie ahead until then, and be as long a wait again.
    bool Correct();
};

}  // namespace game
