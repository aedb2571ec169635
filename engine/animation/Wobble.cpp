/*
 * Gives the offset for a part of the time: Punch works it out from a fading sine, Shake eases
 * between stops that its constructor has drawn by chance. Both take their number of swings from
 * SwingsIn.
 */
#include "engine/animation/Wobble.h"

#include <algorithm>
#include <glm/gtc/constants.hpp>

#include "engine/animation/Ease.h"
#include "engine/core/Random.h"

namespace engine {

namespace {
int SwingsIn(float seconds, int swingsPerSecond) {
    // Fractions are dropped: 0.5 seconds at 5 a second make 2. The least of 2 gives Shake three
    // stops or more.
    return std::max(2, static_cast<int>(seconds * static_cast<float>(swingsPerSecond)));
}
}  // namespace

Punch::Punch(const Vector3& by, float seconds, int swings, float elasticity)
    : by(by), swings(static_cast<float>(SwingsIn(seconds, swings))), elasticity(elasticity) {}

Vector3 Punch::operator()(float part) const {
    float swing = (1 - part) * std::sin(part * swings * glm::pi<float>());
    return by * (swing < 0 ? swing * elasticity : swing);
}

Shake::Shake(const Vector3& strength, float seconds, int swings, float randomness, bool wholeSteps)
    : stops(static_cast<size_t>(SwingsIn(seconds, swings)) + 1), wholeSteps(wholeSteps) {
    float angle = Random::Between(0.f, 360.f);
    // Leaves out the first and last stop, so that a shake starts and ends in place. Of 5 stops,
    // the others get 0.8, 0.6 and 0.4 of the strength.
    for (size_t i = 1; i + 1 < stops.size(); ++i) {
        float left = 1 - static_cast<float>(i) / static_cast<float>(stops.size());
        float x = std::cos(glm::radians(angle)), y = std::sin(glm::radians(angle));
        stops[i] = strength * left * Vector3(x, y, x);
        angle += 180 + Random::Between(-randomness, randomness);
    }
}

Vector3 Shake::operator()(float part) const {
    float at = part * static_cast<float>(stops.size() - 1);
    // At part 1 `at` is the last index already; the limit keeps `last + 1` within the stops.
    size_t last = std::min(static_cast<size_t>(at), stops.size() - 2);
    Vector3 offset = glm::mix(stops[last], stops[last + 1], Eased(Ease::InOutSine, at - static_cast<float>(last)));
    return wholeSteps ? glm::round(offset) : offset;
}

}  // namespace engine
