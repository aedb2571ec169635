/*
 * Turns elapsed time into a scale by repeating a curve, period after period.
 */
#include "game/house/furniture/PulseProfile.h"

#include <cmath>

namespace game {

float PulseProfile::ScaleAt(float seconds) const {
    if (pulseCurve.keyframes.empty()) return 1;
    // With a period of 2 and a pulseScale of 0.1, second 5 reads the curve at 0.5; where that
    // gives 1, the result is 1.1.
    return 1 + pulseScale * pulseCurve.At(std::fmod(seconds, pulsePeriod) / pulsePeriod);
}

}  // namespace game
