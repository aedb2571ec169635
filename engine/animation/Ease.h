#pragma once
// The ways to get from one value to another: evenly, starting gently (In), arriving gently (Out), or both.

#include <boost/describe/enum.hpp>

namespace engine {

enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InExpo,
    OutExpo,
    InOutExpo,
    // Goes a little past the end and comes back.
    InBack,
    OutBack,
    InOutBack,
    // Swings like a spring.
    InElastic,
    OutElastic,
    InOutElastic,
};
BOOST_DESCRIBE_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
                    InExpo, OutExpo, InOutExpo, InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic)

// How much of the way is done when `part` of the time is over. Both count from 0 to 1, and the ends are exact.
float Eased(Ease ease, float part);

}  // namespace engine
