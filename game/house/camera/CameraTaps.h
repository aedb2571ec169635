#pragma once
// What a tap on the house chooses: a room, a cat, a suitcase, or the way out.

#include <utility>

#include "engine/math/Vector.h"
#include "game/house/camera/NotedTap.h"

namespace game {

class MasterCamera;
class RuredController;

class CameraTaps {
public:
    explicit CameraTaps(MasterCamera& camera) : camera(camera) {}

    void Tap(const engine::Vector2& finger);
    // While the camera flies, only the second of two quick taps on a cat counts: it asks for the cat's menu.
    void TapInFlight(const engine::Vector2& finger);
    // Whether the player has asked for it. Tells it once.
    bool WantsMenu() { return std::exchange(wantsMenu, false); }

private:
    // Each says whether the finger met something. Who misses a button by a hair meets nothing, also where that leads
    // him out, and taps again.
    bool TapHouse(const engine::Vector2& finger);
    bool TapRoom(const engine::Vector2& finger);
    bool TapCat(const engine::Vector2& finger);

    // What stands there wobbles.
    void NudgeGarden(const engine::Vector2& finger);
    // None where cats can't be tapped.
    RuredController* TouchedCat(const engine::Vector2& finger) const;
    // Looks at a cat, if it is in the current room.
    bool Visit(RuredController& cat);

    MasterCamera& camera;
    NotedTap onCat;  // that has brought the camera there
    bool wantsMenu = false;
};

}  // namespace game
