/*
 * Keeps the part of the screen in which a widget may stand, in canvas units counted from the
 * middle of the screen. The constructor takes the whole screen less a margin, and EndAt() and
 * Avoid() narrow that down, so they have to be called before Keep(). Of() brings a place in the
 * house into the same units, ready to be passed to Keep().
 */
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
    // Goes on up to the root, so that the outermost canvas wins.
    for (const SceneObject* at = &widget.Object(); at; at = at->Parent())
        if (const Canvas* found = at->Get<Canvas>()) canvas = found;
    scale = canvas ? canvas->Scale() : 1;
    // A screen of 1920 by 1080 pixels at scale 2 gives 460 by 250: a quarter of each length, less
    // 20.
    high = Engine::Current().screen.Size() / scale / 2.f - margin;
    low = -high;
}

ScreenRoom::Area ScreenRoom::AreaOf(Box& box) const {
    const auto seen = [&](const Vector2& corner) {
        return (Vector2(box.ToScreen() * Vector3(corner, 1)) - Engine::Current().screen.Size() / 2.f) / scale;
    };
    const Vector2 one = seen({0, 0}), other = seen(box.Size());
    // Sorted for each axis, as a turned or mirrored box may show its corners the other way round.
    return {glm::min(one, other), glm::max(one, other)};
}

void ScreenRoom::EndAt(Box& box) {
    high.x = std::min(high.x, AreaOf(box).low.x - margin);
}

void ScreenRoom::Avoid(Box& box) {
    taken.push_back(AreaOf(box));
}

Vector2 ScreenRoom::Of(const Vector3& place) const {
    return (Vector2(PointOnScreen(*Camera::Main(), place)) - Engine::Current().screen.Size() / 2.f) / scale;
}

Vector2 ScreenRoom::Keep(Vector2 middle, Vector2 size) const {
    const Vector2 least = low + size / 2.f, most = high - size / 2.f;
    // The lower bound comes last and wins when the widget is larger than the room.
    middle = glm::max(glm::min(middle, most), least);
    for (const Area& area : taken) {
        // Grown by half the widget, so that testing its middle is enough. Touching the edge counts
        // as free.
        const Vector2 from = area.low - size / 2.f, to = area.high + size / 2.f;
        if (glm::any(glm::lessThanEqual(middle, from)) || glm::any(glm::greaterThanEqual(middle, to))) continue;
        std::optional<Vector2> nearest;
        for (const Vector2& beside :
             {Vector2(middle.x, to.y), Vector2(middle.x, from.y), Vector2(to.x, middle.y), Vector2(from.x, middle.y)}) {
            const bool isInside = beside == glm::clamp(beside, least, glm::max(least, most));
            if (isInside && (!nearest || glm::distance(beside, middle) < glm::distance(*nearest, middle)))
                nearest = beside;
        }
        // Stays put when none of the four sides has room.
        middle = nearest.value_or(middle);
    }
    return middle;
}

}  // namespace game
