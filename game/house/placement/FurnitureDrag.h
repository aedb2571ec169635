#pragma once
// Lets a finger take hold of furniture and move it over the floor.

#include <optional>

#include "engine/math/Vector.h"

namespace game {

class ItemPlacement;

class FurnitureDrag {
public:
    explicit FurnitureDrag(ItemPlacement& placement) : placement(placement) {}

    // Each frame, while the player furnishes.
    void FollowFinger();
    void End();
    bool IsOn() const { return isOn; }

private:
    void Begin(const engine::Vector2& finger);
    void Move(const engine::Vector2& finger);
    static std::optional<engine::Vector3> OnFloor(const engine::Vector2& finger);

    ItemPlacement& placement;
    bool isOn = false;
    engine::Vector3 fingerOffset{0};  // from the piece that it holds
};

}  // namespace game
