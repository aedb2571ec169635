/*
 * Tests each corner of a box against a rectangle from 0, 0 to the screen's size, leaving out the
 * corner's depth.
 */
#include "game/app/util/RendererExtensions.h"

#include "engine/Engine.h"

namespace game {

using namespace engine;

int RendererExtensions::CountCornersVisibleFrom(const Box& box) {
    const Vector2 size = Engine::Current().screen.Size();
    return static_cast<int>(std::ranges::count_if(box.Corners(), [&](const Vector3& corner) {
        return Rect{0, 0, size.x, size.y}.Contains(Vector2(corner));
    }));
}

}  // namespace game
