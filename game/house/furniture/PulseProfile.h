#pragma once
// How something swells and shrinks to be noticed.

#include "engine/animation/AnimationCurve.h"

namespace game {

struct PulseProfile {
    engine::AnimationCurve<float> pulseCurve;  // over one period, from 0 to 1
    float pulsePeriod = 1;                     // seconds
    float pulseScale = 0.1f;                   // how much larger it is where the curve is 1

    // How large it is a while after it began.
    float ScaleAt(float seconds) const;
    BOOST_DESCRIBE_CLASS(PulseProfile, (), (pulseCurve, pulsePeriod, pulseScale), (), ())
};

}  // namespace game
