#pragma once
// A cat in the middle of a jump. Where it lands may still change.

#include "game/cats/behaviour/CatJump.h"

namespace game {

class CatFlight {
public:
    CatFlight(const CatJump& jump, const engine::Vector3& from, const engine::Vector3& to)
        : jump(&jump), from(from), to(to) {}

    bool IsInTheAir() const { return jump->IsInTheAir(seconds); }
    // Its clip is over as well.
    bool IsOver() const { return seconds >= jump->stands; }

    engine::Vector3 Place() const;
    void GoOn(float secondsMore) { seconds += secondsMore; }
    // From where it is now, without a new start.
    void LandAt(const engine::Vector3& place);

private:
    const CatJump* jump;
    engine::Vector3 from, to;
    float seconds = 0;  // of it that have passed

    // How far it was from the way to its new landing place when that changed, and when that was.
    engine::Vector3 beside{0};
    float turned = 0;
};

}  // namespace game
