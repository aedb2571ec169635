/*
 * Estimates how much a moving body will crowd others. Crowd moves copies of all bodies along their
 * velocities to a few moments ahead, and Overlap compares their ends on the floor at each. The
 * lengths hold only while ahead is a level vector of length 1.
 */
#include "engine/navigation/AgentBody.h"

#include <algorithm>

namespace engine {

namespace {

constexpr float halfLength = 0.3f;
constexpr float apart = 1.1f;  // between the middles of two heads, with some air between their whiskers

// On the floor.
float Distance(const Vector3& one, const Vector3& other) {
    return glm::distance(Vector2(one.x, one.z), Vector2(other.x, other.z));
}

float Overlap(const AgentBody& one, const AgentBody& other) {
    // An end is 0.3 from its middle, so bodies whose middles are 1.1 + 0.6 = 1.7 apart can't have
    // ends nearer than 1.1.
    if (Distance(one.middle, other.middle) >= apart + 2 * halfLength) return 0;
    float nearest = apart;
    for (const Vector3& end : one.Ends())
        for (const Vector3& otherEnd : other.Ends()) nearest = std::min(nearest, Distance(end, otherEnd));
    return apart - nearest;
}

AgentBody After(AgentBody body, float seconds) {
    body.middle += body.velocity * seconds;
    return body;
}

}  // namespace

std::array<Vector3, 2> AgentBody::Ends() const {
    return {middle - ahead * halfLength, middle + ahead * halfLength};
}

float AgentBody::Crowd(const std::vector<AgentBody>& others) const {
    float crowd = 0;
    for (const float soon : {0.15f, 0.4f, 0.7f, 1.f, 1.4f}) {
        const AgentBody then = After(*this, soon);
        // Later moments count less: an overlap in 1 second weighs half of what it would now. A
        // body listed among its own others would overlap itself fully each time.
        for (const AgentBody& other : others) crowd += Overlap(then, After(other, soon)) / (1 + soon);
    }
    return crowd;
}

}  // namespace engine
