#pragma once
// Finds the furniture that a finger means: the nearest piece whose model or floor it touches. Thin poles have some room
// beside them. The box around a piece counts only where nothing is touched. There are no models while nothing is drawn.

#include <vector>

#include "engine/staging/Camera.h"

namespace game {

class FurnitureItem;

class SeenFurniture {
public:
    struct Touched {
        engine::Ref<FurnitureItem> piece;
        float distance;  // from the camera
    };
    // All that lies below it, the nearest first. While finger and camera rest, nobody looks again.
    const std::vector<Touched>& Under(const engine::Vector2& finger, const engine::Camera& camera);

private:
    std::vector<Touched> touched;
    engine::Vector2 lastFinger{0, 0};
    engine::View lastView;
    uint64_t lastFrame = 0;
};

}  // namespace game
