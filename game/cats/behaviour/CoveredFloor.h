#pragma once
// Lets a cat leap aside when furniture or a suitcase comes to stand where it is, and fall when its piece is gone.

#include "engine/math/Vector.h"

namespace game {

class RuredController;

class CoveredFloor {
public:
    explicit CoveredFloor(RuredController& cat) : cat(cat) {}

    // Looks in each frame. Nothing happens while the floors stay as they are.
    void Leave();

private:
    bool IsFloor(const engine::Vector3& place) const;
    bool IsCovered() const;
    // Down from furniture on which it waits, or from which it was about to get down. Then it goes on.
    void Fall();
    // Its treat or its celebration goes with it.
    void MoveScene(const engine::Vector3& way);

    RuredController& cat;
    int known = 0;  // as the floors were when it last looked
};

}  // namespace game
