#include "game/cats/behaviour/CatJump.h"

#include <algorithm>
#include <cmath>

namespace game {

using namespace engine;

const CatJump CatJump::up{.trigger = "JumpUp", .begins = 0.66f, .ends = 1.06f, .stands = 1.4f};
const CatJump CatJump::down{.trigger = "JumpDown", .begins = 0.8f, .ends = 1.12f, .stands = 1.44f};
const CatJump CatJump::over{.trigger = "Dropped", .begins = 0, .ends = 0.48f, .stands = 1.3f, .arc = 2.8f};
const CatJump CatJump::startle{.trigger = "Dropped", .begins = 0, .ends = 0.48f, .stands = 1.3f, .arc = 1};

bool CatJump::IsInTheAir(float seconds) const {
    return seconds >= begins && seconds < ends;
}

// Up first and then forward, or forward and then down. On level ground it does both, and gets over what stands between.
Vector3 CatJump::PlaceAt(float seconds, const Vector3& from, const Vector3& to) const {
    const float part = std::clamp(PartAt(seconds), 0.f, 1.f);
    const float soon = part * (2 - part), late = part * part, up = to.y - from.y;
    const float forward = std::abs(up) < 0.1f ? glm::mix(late, soon, part) : up > 0 ? late : soon;
    const float high = up > 0 ? soon : late;
    const Vector3 flat = glm::mix(from, to, forward);
    return {flat.x, glm::mix(from.y, to.y, high) + 4 * arc * part * (1 - part), flat.z};
}

}  // namespace game
