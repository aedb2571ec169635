#include "game/house/placement/OnScreen.h"

#include "engine/Engine.h"
#include "engine/interface/Canvas.h"
#include "engine/staging/ScreenPoints.h"

namespace game {

using namespace engine;

namespace {
constexpr float margin = 20;  // from the edges, in units of the canvas
}

ScreenRoom::ScreenRoom(const Box& widget) {
    const Canvas* canvas = nullptr;
    for (const SceneObject* at = &widget.Object(); at; at = at->Parent())
        if (const Canvas* found = at->Get<Canvas>()) canvas = found;
    scale = canvas ? canvas->Scale() : 1;
    high = Engine::Current().screen.Size() / scale / 2.f - margin;
    low = -high;
}

void ScreenRoom::EndAt(const Box& box) {
    const float left = box.ToScreen()[2].x / scale - Engine::Current().screen.Size().x / scale / 2;
    high.x = std::min(high.x, left - margin);
}

Vector2 ScreenRoom::Of(const Vector3& place) const {
    return (Vector2(PointOnScreen(*Camera::Main(), place)) - Engine::Current().screen.Size() / 2.f) / scale;
}

Vector2 ScreenRoom::Keep(Vector2 middle, Vector2 size) const {
    const Vector2 least = low + size / 2.f, most = high - size / 2.f;
    return glm::max(glm::min(middle, most), least);
}

}  // namespace game
