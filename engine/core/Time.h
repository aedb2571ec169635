#pragma once
// The clocks of the game. Nobody else asks the operating system for the time, so a test can live
// through hours in a moment.

#include <cstdint>

#include "engine/data/DateTime.h"

namespace engine {

class Time {
public:
    // Seconds of game time, which runs at the game's speed and stands still while it is 0.
    static double Game();
    static float Delta();  // what this frame added to it

    // Seconds of real time since the game started.
    static double Real();
    static float RealDelta();  // what this frame added to it

    // How fast game time runs: 0 stands still, 1 is as fast as real time.
    static float Scale();
    static void SetScale(float scale);

    // The date and time as the device's clock shows them, everywhere and here. They run with real time, until the
    // player sets the clock.
    static DateTime UtcNow();
    static DateTime Now();
    static void SetUtc(DateTime utc);

    // A clock that nobody can turn, from some moment before the game. It also runs while the device sleeps.
    static TimeSpan Uptime();
    static void SetUptime(TimeSpan uptime);

    // The number of the current frame, from 1.
    static uint64_t Frame();

    // Starts the next frame, `realSeconds` after the one before.
    static void Advance(double realSeconds);
};

}  // namespace engine
