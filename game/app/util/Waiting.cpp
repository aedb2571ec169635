/*
 * Derives what is left, the progress and the correction from one comparison of the beginning with
 * the UTC clock.
 */
#include "game/app/util/Waiting.h"

#include "engine/core/Time.h"

namespace game {

using engine::Time;
using engine::TimeSpan;

TimeSpan Waiting::Left() const {
    const TimeSpan passed = Time::UtcNow() - began;
    // For a wait of 10 minutes, a beginning 4 minutes ahead gives 14, cut to 10; one 12 minutes
    // ahead gives 0. The inner max keeps the clamp's bounds in order if the length is negative.
    return passed < -length ? TimeSpan() : std::clamp(length - passed, TimeSpan(), std::max(length, TimeSpan()));
}

float Waiting::Progress() const {
    // Asking IsOver first keeps a length of 0 from being divided by.
    return IsOver() ? 1 : static_cast<float>(1 - Left().TotalSeconds() / length.TotalSeconds());
}

bool Waiting::Correct() {
    const engine::DateTime now = Time::UtcNow();
    if (began <= now) return false;
    began = IsOver() ? now - length : now;
    return true;
}

}  // namespace game
