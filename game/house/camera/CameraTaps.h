#pragma once
// What a tap on the house chooses: a room, a cat, a suitcase, or the way out.

#include "engine/math/Vector.h"

namespace game {

class MasterCamera;
class RuredController;

class CameraTaps {
public:
    explicit CameraTaps(MasterCamera& camera) : camera(camera) {}

    void Tap(const engine::Vector2& finger);

private:
    void TapHouse(const engine::Vector2& finger);
    // What stands there wobbles.
    void NudgeGarden(const engine::Vector2& finger);
    void TapRoom(const engine::Vector2& finger);
    void TapCat(const engine::Vector2& finger);
    // None where cats can't be tapped.
    RuredController* TouchedCat(const engine::Vector2& finger) const;
    // Looks at a cat, if it is in the current room.
    void Visit(RuredController& cat);

    MasterCamera& camera;
};

}  // namespace game
